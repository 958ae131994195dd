namespace Tesmer;

/// <summary>Buys products of the store.</summary>
public static class ProcessIAPSystem
{
    static ProcessIAPSystem() => Stage.Closed += () => Buying = false;

    /// <summary>The player is with the store: that is no pause of the game.</summary>
    public static bool Buying { get; private set; }

    /// <summary>Lets the player wait for the store, and tells them when nothing was bought. What was bought is for the caller to give.</summary>
    public static void BuyItem(TypeIAP product, Callback<TypeIAP, bool> onResult)
    {
        PanelHelper.StartWaiting(useIcon: true);
        Buying = true;
        Stage.Services.Store.Buy(Configs.GetClassicTypeIAP(product), purchase =>
        {
            Buying = false;
            PanelHelper.StopWaiting();
            if (purchase != null)
                onResult(product, true);
            else
                PanelHelper.ShowPopupConfirm(TextID.Title_Buy_Fail, TextID.Message_Buy_Fail, Fail, Fail);
        });

        void Fail() => onResult(product, false);
    }

    /// <summary>The price as the player is to see it.</summary>
    public static string GetPrice(TypeIAP product) =>
        Stage.Services.Store.PriceOf(Configs.GetClassicTypeIAP(product)) ?? $"${Configs.GetPriceIAP(product).ToString("0.00")}";
}
