using Tesmer.MiniGames;
using static Tesmer.SavedGame.SyncFuncs;

namespace Tesmer.SavedGame;

/// <summary>Everything that the game remembers about a player.</summary>
/// <remarks>
/// The constructor is its table: a row for each value, with its key, its key in the account's data, the rule by which it meets
/// the copy of another machine (without one it stays on this machine), and its default. Dates are waited for, unless their row says
/// otherwise. Keys never change: they stand in the players' files.
/// </remarks>
public sealed partial class GameData : SaveData
{
    /// <summary>Up to this level the stars may know better than the record how far the player is.</summary>
    private const int LastRepairedLevel = 44;

    /// <summary>The version of the record. That of a newer game stays: it must find it again.</summary>
    private int _version = VersionHandler.Version;

    /// <summary>The time of the copy's last change, always a later one than before: who knows the higher number saw the latest one.</summary>
    private readonly LongController _dataVersion;

    private readonly Machines _machines;
    private readonly ChangeTimes _changes;
    private readonly BoolController _hasNews;

    // The player
    public readonly StringController UserName, NewUserID, FacebookName, FacebookID;
    public readonly IntController UserNameType, AvatarID, AvatarBorderID, PreviewAvatarBorderID, BoughtAvatar, NewAvatar, BoughtAvatarBorder, NewAvatarBorder;

    // What is earned and spent
    public readonly ResourceIntController Coins, ExtraLives, ExtraTickets, Jokers, Clowns, PoliceCars, ChangeCars, NextCars, AddMoves, DoubleManas, BrainOutTickets;
    public readonly IntController FreeLives, ExtraMaxLives, FreeTickets;
    public readonly DateTimeController FreeLifeNextTime, FreeLifeVideoNextTime, UnlimitedLivesEndTime, FreeTicketNextTime;

    // The way through the levels
    public readonly IntController CurrentLevel, MaxLevel, MaxLevelLoseCount, MaxLevelLoseCount2, BrainOutMaxLevel, BrainOutRewardedLevel;
    public readonly IntController CurrentChallengeType, CurrentChallengePlayCount;
    public readonly ChallengeSaveData RushSaveData, AdventureSaveData;
    public readonly MiniGamesSaveData MiniGamesSaveData;
    public readonly DateTimeController MiniGameEndTime;
    public readonly LevelArrayController LevelStars, LevelScores;

    // Bits of GameFlags, GameLocalFlags and UnlockFunctionType
    public readonly IntController Flags, LocalFlags, TempFlags;
    public readonly LongController UnlockFunctions;

    // Gifts
    public readonly ResourceIntController Stars, StartRewardStars, PiggyCoins;
    public readonly IntController CountStarChest, CountFreeSpin, CountPaidSpin, IsClaimedHalfPiggy, IsClaimedFullPiggy, WelcomeBackCount, ClaimWelcomeLevelReward;
    public readonly IntController DayOfDailyRewards, LastDayGetDailyRewards, CountWeek, ClaimedDailyRewards, ClaimedStartRewards, ClaimedPremiumReward, IndexPremiumReward;
    public readonly DateTimeController NextOpenPiggyTime, StarChestStartTime, FreeChestReadyTime, FreeLuckyCardReadyTime, FreeCoinsVideoStartTime, DailyGiftTime;
    public readonly StringController FreeGiftCode, ClaimedGiftCodes, PendingGiftCodes, ExecutedCommands;

    // Seasons
    public readonly Seasons Seasons;
    public readonly BoolController ClaimedSeasonLastRewards;
    public readonly IntController IndexEventReward;
    public readonly DateTimeController HalloweenEndTime, ThanksgivingEndTime, XmasEndTime, NextVideoTradeItemTime;

    // Offers and purchases; most numbers are products
    public readonly IntController TypeIAP, CoinBundleIAP, SuperOffer, NewSuperBundlePack, MaxUserBuy, SumUserBuyToShowWeekend, BoughtIAPCount;
    public readonly IntController SessionBought2999, Count999ToShow1999, InterstitialWinCount, DayRemainReceiveRewards, DayReceivedMembershipRewards;
    public readonly DateTimeController SpecialBundleStartTime, Show2PacksTime, LimitedPackStartTime, NextWeekend;
    public readonly DateTimeController LastDayReceiveMembershipRewards, StartTimeShowLastOneTimeOfferInshop;
    public readonly StringController ExtraBundle, MembershipRewardsReceiveDaily, DeliveredPurchases, BoughtGoods;
    public readonly BoolController LogShowWeekendOffer;

    // Days
    public readonly StringController FirstInstallAppVersion;
    public readonly IntController FirstInstallDataVersion;
    public readonly DateTimeController FirstTimeOpen, DailyStartTime, LastStartTime, TimeShowDailyNotification;

    public GameData()
    {
        _dataVersion = Add(new LongController("v2", 0, Larger));
        FirstInstallAppVersion = Text("fiav", merge: Smaller, otherwise: Stage.Device.AppVersion);
        FirstInstallDataVersion = Number("fidv", merge: Smaller, otherwise: VersionHandler.Version);
        Coins = Count("a5", "b");
        FreeLives = Number("a3", "c");
        ExtraLives = Count("a32", "c2");
        ExtraMaxLives = Number("a33", "c3", Latest);
        FreeLifeNextTime = Date("a4", "c4");
        Stars = Count("a6");
        FreeTickets = Number("a15", "d");
        ExtraTickets = Count("a16", "d2");
        FreeTicketNextTime = Date("a17", "d3");
        HalloweenEndTime = Date("a19", "k", meaning: DateMeaning.Day);
        NextVideoTradeItemTime = Date("a20");
        IndexEventReward = Number("a21");
        ThanksgivingEndTime = Date("a23", "k2", meaning: DateMeaning.Day);
        XmasEndTime = Date("a24", "k3", meaning: DateMeaning.Day);
        Jokers = Count("b4", "e");
        Clowns = Count("b5", "e2");
        PoliceCars = Count("b6", "e3");
        PiggyCoins = Count("a7");
        NextOpenPiggyTime = Date("a8");
        StartRewardStars = Count("a9");
        LevelStars = Add(new LevelArrayController("c", Configs.MAX_LEVEL, defaultValue: -1));
        LevelScores = Add(new LevelArrayController("d", Configs.MAX_LEVEL, defaultValue: 0));
        CurrentLevel = Number("e1", "p3", otherwise: 1);
        MaxLevel = Number("e2", "p2", Larger, 1);
        FreeChestReadyTime = Date("e4");
        FreeLuckyCardReadyTime = Date("e67", "g3");
        SpecialBundleStartTime = Date("e51", "l8");
        UnlimitedLivesEndTime = Date("e522", "c6", Larger, meaning: DateMeaning.GoodTime);
        FreeCoinsVideoStartTime = Date("e53");
        FreeLifeVideoNextTime = Date("e66", "c5");
        TimeShowDailyNotification = Date("e56", "t4");
        DailyStartTime = Date("e58", "t2", meaning: DateMeaning.Day);
        StarChestStartTime = Date("e59", merge: Larger);
        LastStartTime = Date("e60", "t3", LaterPast, meaning: DateMeaning.GoodTime);
        WelcomeBackCount = Number("e61", "l9", Larger);
        Show2PacksTime = Date("e64", "l15", Larger, meaning: DateMeaning.Day);
        TypeIAP = Number("e11", "l13", Larger, (int)Tesmer.TypeIAP.bundle_299);
        CoinBundleIAP = Number("e13", merge: Larger, otherwise: (int)Tesmer.TypeIAP.bundle_coin_399);
        ExtraBundle = Text("e14", "l12", Latest);
        SuperOffer = Number("h10", "l10", Latest, (int)Tesmer.TypeIAP.NonOffer);
        Flags = Number("f1", merge: Union);
        LocalFlags = Number("f2", otherwise: (int)GameLocalFlags.Default);
        TempFlags = Number("f3", merge: Union);
        UnlockFunctions = Add(new LongController("g1", 0, Union) { UserDataKey = "f1" });
        InterstitialWinCount = Number("h3", "o4");
        MaxLevelLoseCount = Number("h4", "o");
        MaxLevelLoseCount2 = Number("h42", "o2");
        FacebookName = Text("h5", "a10");
        FacebookID = Text("h11", "a9", Local);
        NewSuperBundlePack = Number("h7", "l11", otherwise: -1);
        FreeGiftCode = Text("h8", merge: Latest);
        ClaimedGiftCodes = Text("h81", merge: AllItems);
        PendingGiftCodes = Text("h82");
        ExecutedCommands = Text("h83");
        MaxUserBuy = Number("h9", "l2", Larger);
        SumUserBuyToShowWeekend = Number("h12", "l3", Larger);
        NextWeekend = Date("h13", "l6", Larger);
        IsClaimedFullPiggy = Number("e63", merge: Latest);
        IsClaimedHalfPiggy = Number("e62", merge: Latest);
        NewUserID = Text("id2", merge: Latest);
        UserName = Text("i1", "a2", Latest);
        UserNameType = Number("i11", "a21", Latest);
        AvatarID = Number("i2", "a3", Latest);
        AvatarBorderID = Number("i3", "a4", Latest);
        PreviewAvatarBorderID = Number("i32", "a42", Latest);
        BoughtAvatar = Number("i6", "a5", Union, Configs.FreeUserAvatars);
        NewAvatar = Number("i7", "a6");
        NewAvatarBorder = Number("i9", "a8");
        BoughtAvatarBorder = Number("i8", "a7", Union, Configs.FreeUserAvatarBorders);
        ChangeCars = Count("j1", "e4");
        NextCars = Count("j2", "e5");
        AddMoves = Count("j3", "e6");
        DoubleManas = Count("j4", "e7");
        ClaimedStartRewards = Number("k1", merge: Union);
        CountStarChest = Number("a10", merge: Larger);
        CountFreeSpin = Number("a11", "g", Larger);
        CountPaidSpin = Number("a12", "g2", Larger);
        LimitedPackStartTime = Date("e65", "l7");
        DayOfDailyRewards = Number("k3", "h");
        CountWeek = Number("k5", "h3");
        LastDayGetDailyRewards = Number("k4", "h2", otherwise: -1);
        ClaimedDailyRewards = Number("k2", "h4");
        DailyGiftTime = Date("k43", meaning: DateMeaning.GoodTime);
        MiniGameEndTime = Date("e68", "j4", meaning: DateMeaning.GoodTime);
        MiniGamesSaveData = Record("k6", new MiniGamesSaveData());
        CurrentChallengeType = Number("k7", "i");
        CurrentChallengePlayCount = Number("k72", "i2");
        RushSaveData = Record("k8", new ChallengeSaveData("i"));
        AdventureSaveData = Record("k9", new ChallengeSaveData("i1"));
        Seasons = Add(new Seasons("k21", "k22"));
        ClaimedSeasonLastRewards = Flag("k11", "ma", Latest);
        DayRemainReceiveRewards = Number("e69", merge: Latest);
        LastDayReceiveMembershipRewards = Date("e71", "l18", Latest);
        LogShowWeekendOffer = Flag("e73", "l19", Latest);
        MembershipRewardsReceiveDaily = Text("e70", "l17", Local);
        DayReceivedMembershipRewards = Number("e72", "l16", Latest, -1);
        BoughtIAPCount = Number("h14", "l4", Larger);
        DeliveredPurchases = Text("h17", merge: AllItems);
        BoughtGoods = Text("h18");
        SessionBought2999 = Number("h16", "l20", Larger);
        ClaimWelcomeLevelReward = Number("k12", "o3", Union);
        _awaySince = Date("t2", meaning: DateMeaning.Day);
        _secondsBehind = Add(new LongController("t3", 0, null));
        FirstTimeOpen = Date("h15", "t", Smaller);
        ClaimedPremiumReward = Number("k13", "n2", Union);
        IndexPremiumReward = Number("k14", "n", Larger, -1);
        Count999ToShow1999 = Number("e16", "l14", Larger);
        BrainOutTickets = Count("l1", "r");
        BrainOutMaxLevel = Number("l2", "r2", Larger, 1);
        BrainOutRewardedLevel = Number("l3", "r3", Larger);
        StartTimeShowLastOneTimeOfferInshop = Date("e74", "l21", Larger);
        _changes = Add(new ChangeTimes("x"));
        _machines = Add(new Machines("y", [.. Items.OfType<ResourceIntController>()]));
        _hasNews = Flag("_y");
        ChangedCallback = () => Dirty = true;
        foreach (PropertyController item in Items)
            if (!item.LocalOnly)
                item.Changed += () => OnSharedChanged(item);
    }

    /// <summary>The season that runs, or the last one.</summary>
    public SeasonSaveData SeasonSaveData => Seasons.Current;

    /// <summary>Whether the copy lacks something that has changed here.</summary>
    public bool HasNews => _hasNews.Value;

    /// <summary>Whether something changed since somebody last made this false.</summary>
    public bool Dirty { get; set; }

    /// <summary>The record was copied into the account's data.</summary>
    public bool CopiedData { get => IsOn(GameDataTempFlags.CopiedData2); set => SetOn(GameDataTempFlags.CopiedData2, value); }

    public bool IsOn(GameDataTempFlags flag) => FlagHelper.IsOn(TempFlags.Value, (int)flag);

    public void SetOn(GameDataTempFlags flag, bool isOn) => TempFlags.Value = FlagHelper.Set(TempFlags.Value, (int)flag, isOn);

    public override void Deserialize(KeyValueList record)
    {
        base.Deserialize(record);
        ComeBack(ReadSeen(record) ?? TimeHelper.CurrentDateTime);
        _version = record.GetInt("v", 0);
        if (MaxLevel.Value <= LastRepairedLevel && MaxLevel.Value < GetMaxLevelFromStars())
            ForceSetMaxLevel(Math.Max(MaxLevel.Value, Math.Min(GetMaxLevelFromStars(), Configs.MAX_LEVEL)));
    }

    public override void SetDefault()
    {
        base.SetDefault();
        _version = VersionHandler.Version;
    }

    /// <summary>The level after the last one with stars. Without any star the last level that was played counts.</summary>
    public int GetMaxLevelFromStars()
    {
        ReadOnlySpan<int> stars = LevelStars.Values;
        for (int first = stars.Length - LevelArrayController.LevelStep; first >= 0; first -= LevelArrayController.LevelStep)
        {
            ReadOnlySpan<int> group = stars.Slice(first, LevelArrayController.LevelStep);
            // A gap within the group ends the way, unless the group was played to its end.
            int last = group[^1] >= 0 ? group.Length - 1 : group.IndexOf(-1) - 1;
            if (last >= 0)
                return first + last + 1 + (group[last] > 0 ? 1 : 0);
        }
        return 1;
    }

    public void ForceSetMaxLevel(int level)
    {
        MaxLevel.Value = level;
        CurrentLevel.Value = level;
        MaxLevelLoseCount.Value = 0;
        MaxLevelLoseCount2.Value = 0;
    }

    public int GetTotalStars()
    {
        int total = 0;
        foreach (int stars in LevelStars.Values)
            total += Math.Max(stars, 0);
        return total;
    }

    /// <summary>The levels with stars, by their numbers.</summary>
    public Dictionary<int, int> GetLevelStars()
    {
        var stars = new Dictionary<int, int>();
        for (int level = 1; level <= LevelStars.Values.Length; level++)
            if (LevelStars[level] > 0)
                stars.Add(level, LevelStars[level]);
        return stars;
    }

    /// <summary>Takes the player over from a copy. Lives stay on their machines: here the player gets all of them.</summary>
    public override void ReadCloud(KeyValueList copy)
    {
        FollowClock(copy);
        base.ReadCloud(copy);
        FillLives();
        CurrentLevel.Value = MaxLevel.Value;
        Dirty = false;
    }

    /// <summary>Whether a copy has seen other changes than this record.</summary>
    public bool DataVersionChanged(KeyValueList copy) => _dataVersion.Value != copy.GetLong(_dataVersion.Key, 0);

    /// <summary>Whether one of this player's machines wrote a copy.</summary>
    public bool Knows(KeyValueList copy) => _machines.Knows(copy);

    /// <summary>Makes this record and a copy the same.</summary>
    /// <returns>Whether this record took something from the copy.</returns>
    public bool SyncCloud(KeyValueList copy)
    {
        FollowClock(copy);
        (bool isNewsThere, bool isNewsHere) = _machines.FindNews(copy);
        isNewsHere |= HasNews;
        if (!isNewsThere)
        {
            // It may be an old one: what was used up since doesn't come back.
            CheckWriteCloud(copy);
            return false;
        }
        string before = copy.Serialize();
        int maxLevel = MaxLevel.Value;
        bool localLatest = _dataVersion.Value >= copy.GetLong(_dataVersion.Key, 0);
        bool changed = false;
        foreach (PropertyController item in Items)
            if (!item.LocalOnly)
                changed |= isNewsHere ? Meet(item, copy, localLatest) : item.TakeCloud(copy);
        // Who has only begun here knew no lives yet.
        if (maxLevel < LevelUnlockFunctionTableAsset.Instance.UnlockLive)
            FillLives();
        EndMeeting(copy, before);
        return changed;
    }

    /// <summary>
    /// Takes in what the same player has done without this record, who goes on with this one: what they have reached and bought stays theirs, and of each
    /// purse the fuller one.
    /// </summary>
    public void Join(KeyValueList other)
    {
        _machines.Join(other);
        foreach (PropertyController item in Items)
            if (!item.LocalOnly && item is not (Machines or ChangeTimes))
                item.SyncCloud(other, localLatest: !item.IsDefault);
    }

    /// <summary>Brings what changed here into a copy that has seen everything else.</summary>
    public void CheckWriteCloud(KeyValueList copy)
    {
        string before = copy.Serialize();
        WriteCloud(copy, replaces: true);
        EndMeeting(copy, before);
    }

    private void FillLives()
    {
        int freeLives = Configs.MaxLives + ExtraMaxLives.Value - ExtraLives.Value;
        if (MaxLevel.Value >= LevelUnlockFunctionTableAsset.Instance.UnlockLive && freeLives > 0)
            FreeLives.Value = freeLives;
    }

    private bool Meet(PropertyController item, KeyValueList copy, bool localLatest)
    {
        int later = _changes.Compare(item, copy);
        if (later == 0)
            return item.SyncCloud(copy, localLatest);
        if (later > 0)
        {
            item.WriteCloud(copy);
            return false;
        }
        bool changed = item.TakeCloud(copy);
        _changes.Take(item, copy);
        return changed;
    }

    private void OnSharedChanged(PropertyController item)
    {
        _hasNews.Value = true;
        if (item.IsLatest)
            _changes.Note(item);
    }

    /// <summary>Both have the same now. When the copy has changed by it, it is a later one.</summary>
    private void EndMeeting(KeyValueList copy, string before)
    {
        if (copy.Serialize() != before)
        {
            _dataVersion.Value = ChangeTimes.After(Math.Max(_dataVersion.Value, copy.GetLong(_dataVersion.Key, 0)));
            _dataVersion.WriteCloud(copy);
            _machines.Sign(copy);
            copy.SetDateTime(SeenKey, TimeHelper.CurrentDateTime);
        }
        _hasNews.Value = false;
    }

    protected override void Write(KeyValueList record)
    {
        record.Add("v", _version);
        base.Write(record);
        record.Add(SeenKey, TimeHelper.CurrentDateTime);
    }
}
