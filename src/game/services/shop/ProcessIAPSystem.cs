namespace Tesmer;

/// <summary>Buys products of the store.</summary>
public static class ProcessIAPSystem
{
    /// <summary>Seconds after which nobody waits for the store any more.</summary>
    private const float Patience = 45;

    static ProcessIAPSystem() => Stage.Closed += () => Buying = false;

    /// <summary>The player is with the store: that is no pause of the game.</summary>
    public static bool Buying { get; private set; }

    /// <summary>
    /// Lets the player wait for the store, and tells them when nothing was bought. What was bought is for the caller to give. A store that is
    /// silent for long counts as having refused; if it sells all the same in the end, the caller hears that too.
    /// </summary>
    public static void BuyItem(TypeIAP product, Callback<TypeIAP, bool> onResult)
    {
        bool isAwaited = true;
        PanelHelper.StartWaiting(useIcon: true);
        Buying = true;
        Manager.Instance.DelayCall(Patience, () => Answer(isBought: false));
        Stage.Services.Store.Buy(Configs.GetClassicTypeIAP(product), purchase => Answer(isBought: purchase != null));

        void Answer(bool isBought)
        {
            bool isFirst = isAwaited;
            isAwaited = false;
            if (isFirst)
            {
                Buying = false;
                PanelHelper.StopWaiting();
            }
            if (isBought)
                onResult(product, true);
            else if (isFirst)
                PanelHelper.ShowPopupConfirm(TextID.Title_Buy_Fail, TextID.Message_Buy_Fail, Fail, Fail);
        }

        void Fail() => onResult(product, false);
    }

    /// <summary>The price as the player is to see it.</summary>
    public static string GetPrice(TypeIAP product) =>
        Stage.Services.Store.PriceOf(Configs.GetClassicTypeIAP(product)) ?? $"${Configs.GetPriceIAP(product).ToString("0.00")}";
}
