namespace Tesmer;

/// <summary>The button of a popup that takes coins: it shows the price and what the player has, and asks only who can pay.</summary>
internal static class CoinPrice
{
    /// <param name="button">The element that is clicked.</param>
    /// <param name="paid">Called when the coins have been taken.</param>
    public static void Bind(LevelPopup popup, string button, int price, Callback paid)
    {
        LayoutView view = popup.View;
        view.Label("price").Text = price.ToText();
        view["coin sign"].Add<UserCoins>().Construct(view.Label("coins"));
        view.Button(button, () =>
        {
            if (!GamePrefs.EnoughtCoint(price))
            {
                Stage.Sound.Play("SwapWarning");
                Entity.PlayHighlight(view["coin icon"]);
                return;
            }
            GamePrefs.AddCoins(-price, broadcast: true);
            paid();
        });
    }
}
