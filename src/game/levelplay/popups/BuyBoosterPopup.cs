/*
 * Sells a pack of one special car: Open finds the offer for the type in a fixed table, fills the
 * popup from it and leaves price, balance and payment to CoinPrice, whose callback adds the cars
 * and closes the popup.
 */
namespace Tesmer;

/// <summary>Offers special cars for coins.</summary>
internal static class BuyBoosterPopup
{
    private static readonly Dictionary<SpecialCarType, Offer> Offers = new()
    {
        [SpecialCarType.Joker] = new(Configs.JokerBuyCoins, Configs.JokerBuyAmount, "ui/icon-rainbow-bus", TextID.Joker_Name, TextID.Joker_Desc,
            static count => GamePrefs.AddJokers(count, broadcast: true)),
        [SpecialCarType.Clown] = new(Configs.ClownBuyCoins, Configs.ClownBuyAmount, "ui/icon-tow-truck", TextID.Clown_Name, TextID.Clown_Desc,
            static count => GamePrefs.AddClowns(count, broadcast: true)),
        [SpecialCarType.PoliceCar] = new(Configs.PoliceCarBuyCoins, Configs.PoliceCarBuyAmount, "ui/icon-police-car", TextID.Policecar_Name, TextID.Policecar_Desc,
            static count => GamePrefs.AddPoliceCars(count, broadcast: true)),
    };

    public static void Open(SpecialCarType type, Callback bought)
    {
        // A type without an entry in the table, such as None, throws here, so a new car for sale
        // needs its row first.
        Offer offer = Offers[type];
        LevelPopup popup = LevelPopup.Open("popup-buy-booster").On("close button", static () => { });
        LayoutView view = popup.View;
        view.SetText("title", offer.Name);
        view.SetText("description", offer.Description);
        view.Image("item picture").Sprite = Stage.Pictures.Get(offer.Picture);
        view.Label("amount").Text = $"× {offer.Amount.ToText()}";
        CoinPrice.Bind(popup, "buy button", offer.Price, () =>
        {
            Stage.Sound.Play("panelBuyBooster");
            // Added before Close gets the callback, so whatever it does finds the cars in stock.
            offer.Add(offer.Amount);
            popup.Close(bought);
        });
    }

    /// <summary>
    /// Add is kept with the offer because each type has its own counter.
    /// </summary>
    private sealed record Offer(int Price, int Amount, string Picture, TextID Name, TextID Description, Callback<int> Add);
}
