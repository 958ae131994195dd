namespace Tesmer;

// The super offer: it comes, goes, and after a rest another one comes.
public sealed partial class MainMenu
{
    /// <summary>Whether it is on sale now.</summary>
    public static bool HasSupperOffer { get; private set; }

    /// <summary>Offers that were shown by themselves since the program began.</summary>
    public static int CountShowOffer { get; set; }

    /// <summary>Whether the player opened the last offer by its icon.</summary>
    public static bool ShowOfferViaButton { get; set; }

    /// <summary>Notes whether the player has looked at the offer: the shop's tab calls out a new one.</summary>
    public static void SetNewBundle(bool isSeen)
    {
        if (GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockSpecialOffer)
            GamePrefs.NewSuperBundlePack = isSeen ? 1 : 0;
    }

    internal static void CheckSpecialBundle()
    {
        if (GamePrefs.MaxLevel < LevelUnlockFunctionTableAsset.Instance.UnlockSpecialOffer)
            return;
        if (GamePrefs.SpecialBundleStartTime is not { } start)
        {
            GamePrefs.IsBuySuperOffer = false;
            BeginOffer();
            return;
        }
        if (!TimeHelper.IsCurrentTimeOver(start))
        {
            HasSupperOffer = false;
            return;
        }
        double sinceEnd = (TimeHelper.CurrentDateTime - start).TotalSeconds - Configs.SpecialBundleSeconds;
        if (sinceEnd <= 0 && !GamePrefs.IsBuySuperOffer)
        {
            HasSupperOffer = true;
        }
        else if (sinceEnd > 0 && sinceEnd >= Configs.TimeRestSpecialBundleSeconds)
        {
            ChooseOffer();
            BeginOffer();
        }
        else
        {
            HasSupperOffer = false;
            SetNewBundle(isSeen: true);
        }
    }

    /// <summary>Who has bought the last one gets the one that was chosen then.</summary>
    private static void ChooseOffer()
    {
        if (GamePrefs.IsBuySuperOffer)
        {
            GamePrefs.IsBuySuperOffer = false;
        }
        else
        {
            GamePrefs.SuperOffer = Configs.GetSpecialBunde(GamePrefs.SuperOffer);
            EventAnalyticConfigs.LogEventShowSuperOffer(GamePrefs.SuperOffer);
        }
        if (Configs.SuperOfferInSession)
            GamePrefs.SessionBought2999++;
    }

    private static void BeginOffer()
    {
        HasSupperOffer = true;
        GamePrefs.SpecialBundleStartTime = TimeHelper.CurrentDateTime;
        SetNewBundle(isSeen: false);
    }
}
