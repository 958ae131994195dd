using Tesmer.SavedGame;

namespace Tesmer;

// Seasons, their gifts and their pass.
public static partial class GamePrefs
{
    private const string SeasonKey = "m1";

    private static readonly GameLocalFlags[] _redeemedEventRewards =
        [GameLocalFlags.RewardEventRedeemed1, GameLocalFlags.RewardEventRedeemed2, GameLocalFlags.RewardEventRedeemed3];

    public static DateTime? HalloweenEndTime { get => Get(Data.HalloweenEndTime); set => Set(Data.HalloweenEndTime, value); }

    public static DateTime? ThanksgivingEndTime { get => Get(Data.ThanksgivingEndTime); set => Set(Data.ThanksgivingEndTime, value); }

    public static DateTime? XmasEndTime { get => Get(Data.XmasEndTime); set => Set(Data.XmasEndTime, value); }

    /// <summary>When the season that runs ends.</summary>
    public static DateTime? EventEndTime => SpecialEventManager.CurrentEventType switch
    {
        SpecialEventType.Halloween => HalloweenEndTime,
        SpecialEventType.Thanksgiving => ThanksgivingEndTime,
        SpecialEventType.Xmas => XmasEndTime,
        _ => null,
    };

    // Gifts against things that were collected. There are three at a time.

    /// <summary>When other gifts come.</summary>
    public static DateTime? NextVideoTradeItemTime
    {
        get => Get(Data.NextVideoTradeItemTime);
        set
        {
            IsRefreshedRedeem = false;
            Set(Data.NextVideoTradeItemTime, value);
        }
    }

    /// <summary>The player has had other gifts brought already.</summary>
    public static bool IsRefreshedRedeem { get => Get(GameLocalFlags.RefreshedRedeem); set => Set(GameLocalFlags.RefreshedRedeem, value); }

    /// <summary>Which gifts are there. Reading it brings others when their time has come.</summary>
    public static int IndexEventReward
    {
        get
        {
            if (TimeHelper.IsCurrentTimeOver(NextVideoTradeItemTime, overIfNoValue: false))
            {
                NextVideoTradeItemTime = TimeHelper.GetNextDateTime(Configs.TimeRefreshVideo);
                RefreshEventRewards();
            }
            return Get(Data.IndexEventReward);
        }
    }

    public static void RefreshEventRewards()
    {
        foreach (GameLocalFlags redeemed in _redeemedEventRewards)
            Set(redeemed, false);
        int next = Get(Data.IndexEventReward) + 1;
        Set(Data.IndexEventReward, next < Configs.EventRewardCount ? next : 0);
    }

    public static bool IsEventRewardRedeemed(int index) => _redeemedEventRewards.TryGet(index, out GameLocalFlags redeemed) && Get(redeemed);

    public static void SetEventRewardRedeemed(int index, bool isRedeemed = false)
    {
        if (_redeemedEventRewards.TryGet(index, out GameLocalFlags redeemed))
            Set(redeemed, isRedeemed);
    }

    // The season pass: three rows of gifts, one for everybody and two to be bought

    /// <summary>How far the player is in the season that runs, or in the last one.</summary>
    public static SeasonSaveData SeasonSaveData => ReadUserData is { } userData ? SeasonOf(userData) : Data.SeasonSaveData;

    /// <summary>All others in which they have been, the last one at the end.</summary>
    public static IEnumerable<SeasonSaveData> OtherSeasons => Data.Seasons.Others;

    public static bool SeasonStarted { get => IsOn(SeasonFlags.Started); set => SetOn(SeasonFlags.Started, value); }

    /// <summary>This game never sets it. Where a record has it, nothing is handed out at the end.</summary>
    public static bool SeasonEnded { get => IsOn(SeasonFlags.Ended); set => SetOn(SeasonFlags.Ended, value); }

    public static bool BoughtSeasonPass => BoughtSeasonSilver || BoughtSeasonGold;

    /// <summary>Brings a silver name and frame, unless the player has golden ones.</summary>
    public static bool BoughtSeasonSilver
    {
        get => IsOn(SeasonFlags.BoughtSilver);
        set
        {
            SetOn(SeasonFlags.BoughtSilver, value);
            if (!value)
                return;
            if (UserNameType != UserNameType.Golden)
                UserNameType = UserNameType.Silver;
            if (AvatarBorderID != (int)UserAvatarBorderType.Golden)
            {
                AvatarBorderID = (int)UserAvatarBorderType.Silver;
                Messenger.Broadcast(EventID.ChangeAvatarBorder);
            }
            SetNewAvatarBorder(AvatarBorderID);
        }
    }

    /// <summary>Brings a golden name and frame.</summary>
    public static bool BoughtSeasonGold
    {
        get => IsOn(SeasonFlags.BoughtGold);
        set
        {
            SetOn(SeasonFlags.BoughtGold, value);
            if (!value)
                return;
            UserNameType = UserNameType.Golden;
            AvatarBorderID = (int)UserAvatarBorderType.Golden;
            SetNewAvatarBorder(AvatarBorderID);
            Messenger.Broadcast(EventID.ChangeAvatarBorder);
        }
    }

    public static int SeasonPoints { get => SeasonSaveData.Points.Value; set => ChangeSeason(season => season.Points.Value = value); }

    public static int SeasonCurrentMilestone
    {
        get => SeasonSaveData.CurrentMilestone.Value;
        set => ChangeSeason(season => season.CurrentMilestone.Value = value);
    }

    /// <summary>The points that can still be spent in the season's shop.</summary>
    public static int SeasonCurrency
    {
        get => SeasonSaveData.Currency;
        set => ChangeSeason(season => season.Currency = value);
    }

    /// <summary>The gifts with which the season's shop greets everybody were taken.</summary>
    public static bool SeasonShopOpened { get => IsOn(SeasonFlags.ShopOpened); set => SetOn(SeasonFlags.ShopOpened, value); }

    /// <summary>Tells which season it is.</summary>
    public static DateTime? SeasonEndTime
    {
        get => SeasonSaveData.EndTime.Value;
        set => ChangeSeason(season => season.EndTime.Value = value);
    }

    /// <summary>The player was thanked for the season, and has got what was won there.</summary>
    public static bool ClaimedSeasonLastRewards { get => Get(Data.ClaimedSeasonLastRewards); set => Set(Data.ClaimedSeasonLastRewards, value); }

    public static void AddSeasonPoints(int value) => SeasonPoints += value;

    public static bool ClaimedSeasonFreeRewards(int milestone) => FlagHelper.IsOn(SeasonSaveData.ClaimedFreeRewards.Value, milestone);

    public static bool ClaimedSeasonSilverRewards(int milestone) => FlagHelper.IsOn(SeasonSaveData.ClaimedSilverRewards.Value, milestone);

    public static bool ClaimedSeasonGoldRewards(int milestone) => FlagHelper.IsOn(SeasonSaveData.ClaimedGoldRewards.Value, milestone);

    public static void SetClaimedSeasonFreeRewards(int milestone, bool isClaimed) =>
        ChangeSeason(season => season.ClaimedFreeRewards.Value = FlagHelper.Set(season.ClaimedFreeRewards.Value, milestone, isClaimed));

    public static void SetClaimedSeasonSilverRewards(int milestone, bool isClaimed) =>
        ChangeSeason(season => season.ClaimedSilverRewards.Value = FlagHelper.Set(season.ClaimedSilverRewards.Value, milestone, isClaimed));

    public static void SetClaimedSeasonGoldRewards(int milestone, bool isClaimed) =>
        ChangeSeason(season => season.ClaimedGoldRewards.Value = FlagHelper.Set(season.ClaimedGoldRewards.Value, milestone, isClaimed));

    /// <summary>Goes to the season that ends then: as the player has left it, or to begin with nothing. Its passes lend their name and frame again.</summary>
    public static void GoToSeason(DateTime end)
    {
        SetSeasonEnded();
        ChangeSeason(_ => Data.Seasons.GoTo(end));
        (BoughtSeasonSilver, BoughtSeasonGold) = (BoughtSeasonSilver, BoughtSeasonGold);
        ClaimedSeasonLastRewards = false;
        NextVideoTradeItemTime = null;
        RefreshEventRewards();
    }

    /// <summary>Takes back what was only lent for the season: more lives, the name's colour and the frame.</summary>
    public static void SetSeasonEnded()
    {
        ResetExtraMaxLives();
        UserNameType = UserNameType.Default;
        AvatarBorderID = PreviewAvatarBorderID;
        SetNewAvatarBorder((int)UserAvatarBorderType.Silver, false);
        SetNewAvatarBorder((int)UserAvatarBorderType.Golden, false);
    }

    /// <summary>Changes the season in both places. Where the account's data is read, what it knows counts.</summary>
    public static void ChangeSeason(Action<SeasonSaveData> change)
    {
        if (ReadUserData != null)
            Data.SeasonSaveData.Deserialize(SeasonSaveData.Serialize());
        change(Data.SeasonSaveData);
        WrittenUserData?.Set(SeasonKey, Data.SeasonSaveData.Serialize());
    }

    private static bool IsOn(SeasonFlags flag) => SeasonSaveData.IsOn(flag);

    private static void SetOn(SeasonFlags flag, bool isOn) => ChangeSeason(season => season.SetOn(flag, isOn));

    /// <summary>The account's data has the season as one text.</summary>
    private static SeasonSaveData SeasonOf(IUserData userData)
    {
        var season = new SeasonSaveData();
        season.Deserialize(userData.Get<string>(SeasonKey));
        return season;
    }
}
