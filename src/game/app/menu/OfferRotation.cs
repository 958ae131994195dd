namespace Tesmer;

/// <summary>
/// Which offer comes by itself when the player is back on the map, and when: once on a new day, and otherwise after every few won
/// levels. It counts as long as the program runs.
/// </summary>
internal static class OfferRotation
{
    /// <summary>Won levels from one offer to the next: from the first of these to the second, and again.</summary>
    private const int ShortestPause = 2;
    private const int LongestPause = 3;

    /// <summary>From this level on the pause is always the shortest.</summary>
    private const int SteadyLevel = 31;

    private static bool _isFirstStart;
    private static bool _isNewDay;
    private static int _pause;
    private static int _countPlay;
    private static bool _isMembershipShown;
    private static bool _isPassShown;

    static OfferRotation()
    {
        Reset();
        Stage.Closed += Reset;
    }

    /// <summary>The weekend's offer is on sale.</summary>
    public static bool HasWeekendOffer { get; set; }

    /// <summary>The player has just come far enough for a membership.</summary>
    public static bool IsMembershipNew => GamePrefs.MaxLevel == RemoteConfig.LevelUnlockMembership && MainMenu.NewLevel && !MainMenu.TakesNoOffers && SuggestsMembership;

    private static bool SuggestsMembership => ProcessIAPSystem.Suggests(Configs.typeMembershipPack);

    private static int UnlockLevel => LevelUnlockFunctionTableAsset.Instance.UnlockSpecialOffer;

    /// <summary>Looks at the calendar, once whenever the menu opens.</summary>
    public static void CheckDay()
    {
        if (GamePrefs.CheckNewDay())
            _isFirstStart = _isNewDay = true;
        if (_isFirstStart)
            HasWeekendOffer = Configs.HasWeekendOffer;
    }

    /// <summary>Whether an offer is due. Asking counts the level that was won.</summary>
    public static bool IsDue()
    {
        if (MainMenu.TakesNoOffers)
            return false;
        bool isFirst = _isFirstStart;
        _isFirstStart = false;
        if (GamePrefs.MaxLevel < UnlockLevel)
            return false;
        if (isFirst)
            return _isNewDay;
        if (!MainMenu.NewLevel)
            return false;
        _countPlay--;
        return _countPlay < 1 && !MainMenu.HasUnlock || GamePrefs.MaxLevel == UnlockLevel;
    }

    /// <summary>The membership comes out of turn.</summary>
    public static void ShowMembership() => (_countPlay, _isMembershipShown) = (_pause, true);

    /// <summary>Takes the next offer of those that the store suggests.</summary>
    /// <returns>Its interface; that of the season's pass is <see cref="IBuyTicketSeason"/>. None when the store suggests none.</returns>
    public static Type? Next()
    {
        _pause = _pause < (GamePrefs.MaxLevel < SteadyLevel ? LongestPause : ShortestPause) ? _pause + 1 : ShortestPause;
        _countPlay = _pause;
        if (IsMembershipNew)
            return TakeMembership();
        if (Configs.CanShowLimitedPack && ProcessIAPSystem.Suggests(Configs.typeIAPLimitedBooster))
            return typeof(ILimitedOffer);
        if (HasWeekendOffer && ProcessIAPSystem.Suggests(Configs.GetSpecialWeekendPacks()))
            return typeof(IWeekendOffer);
        if (Configs.CanShowMemberShip && !_isMembershipShown && SuggestsMembership)
            return TakeMembership();
        if (!_isPassShown && SpecialEventManager.DuringSeasonPass && GamePrefs.SeasonStarted && !GamePrefs.BoughtSeasonGold
            && ProcessIAPSystem.Suggests(Configs.typeGoldenPass))
        {
            _isPassShown = true;
            return typeof(IBuyTicketSeason);
        }
        (_isMembershipShown, _isPassShown) = (false, false);
        if (Configs.CanShowTwoPack)
            return ProcessIAPSystem.Suggests(Configs.twoPackTypeIAPs) ? typeof(IOffer2Pack) : null;
        return ProcessIAPSystem.Suggests(GamePrefs.TypeIAP) ? typeof(IOneTimeOffer) : null;
    }

    private static Type TakeMembership()
    {
        (_isMembershipShown, _isPassShown) = (true, false);
        return typeof(IMembershipOffer);
    }

    private static void Reset()
    {
        (_isFirstStart, _isNewDay, HasWeekendOffer) = (true, false, false);
        _pause = ShortestPause;
        _countPlay = ShortestPause;
        _isMembershipShown = false;
        _isPassShown = false;
    }
}
