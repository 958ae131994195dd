using static Tesmer.SavedGame.SyncFuncs;

namespace Tesmer.SavedGame;

/// <summary>Everything in the account's data but levels.</summary>
/// <remarks>
/// A row for each value, with its key and the rule by which it meets the server's; without a rule it stays on this machine. Keys never change,
/// and servers are asked for them in this order.
/// </remarks>
internal sealed class CommonData : UserDataGroup
{
    private static readonly int _defaultLocalFlags = FlagHelper.CreateFlags(UserDataLocalFlags.SoundEnabled, UserDataLocalFlags.MusicEnabled);

    private readonly Machines _machines;

    public CommonData() : base("Common", GroupFlags.Common, "cgt", "clt")
    {
        // The versions of the data

        Number("cv", merge: Latest); // CurrentVersion
        Number("rv", merge: Latest); // RequiredVersion

        // The player

        Add(new PlainTextController("a2", Latest)); // UserName
        Number("a21", merge: Latest); // UserNameType
        Number("a3", merge: Latest); // AvatarID
        Number("a4", merge: Latest); // AvatarBorderID
        Number("a42", merge: Latest); // PreviewAvatarBorderID
        Number("a5", merge: Union, otherwise: Configs.FreeUserAvatars); // BoughtAvatar
        Number("a6"); // NewAvatar
        Number("a7", merge: Union, otherwise: Configs.FreeUserAvatarBorders); // BoughtAvatarBorder
        Number("a8"); // NewAvatarBorder
        Add(new PlainTextController("a9", Latest)); // FacebookID
        Add(new PlainTextController("a10", Latest)); // FacebookName

        // What is earned and spent

        Count("b"); // Coin
        Number("c"); // FreeLife
        Count("c2"); // ExtraLife
        Number("c3", merge: Larger); // ExtraMaxLife
        Date("c4"); // FreeLifeNextTime
        Date("c5"); // FreeLifeVideoNextTime
        Date("c6", merge: Latest); // UnlimitedLivesEndTime
        Number("d"); // FreeTicket
        Count("d2"); // ExtraTicket
        Date("d3"); // FreeTicketNextTime
        Count("e"); // RainbowBus
        Count("e2"); // TowTruck
        Count("e3"); // PoliceCar
        Count("e4"); // ChangeCar
        Count("e5"); // NextCar
        Count("e6"); // AddMove
        Count("e7"); // DoubleMana

        // Bits

        Number("f", merge: Union); // Flags
        Add(new LongController("f1", 0, Union)); // UnlockFunctionFlags
        Number("f3", merge: Union); // IAPFlags
        Number("f4", otherwise: _defaultLocalFlags); // LocalFlags

        // The season

        Add(new SeasonController("m1")); // Halloween2021
        Flag("ma", merge: Latest); // ClaimedSeasonLastRewards

        // Gifts

        Count("g"); // LuckyCardFreeCount
        Count("g2"); // LuckyCardPaidCount
        Date("g3", merge: Latest); // LuckyCardFreePickNextTime
        Number("h", merge: Latest); // DayOfDailyRewards
        Number("h2", merge: Latest, otherwise: -1); // LastDayGetDailyRewards
        Number("h3", merge: Larger); // WeekCount
        Number("h4", merge: Latest); // ClaimedDailyRewards

        // Challenges

        Number("i", merge: Latest); // ChallengeCurrentType
        Number("i2", merge: Latest); // ChallengeCurrentPlayCount
        Add(new NumberListController("i3")); // RushSublevels
        Number("i4", merge: Latest, otherwise: 1); // RushCurrentLevel
        Number("i5", merge: Latest, otherwise: 1); // RushNextLevel
        Number("i6", merge: Latest); // RushFlags
        Date("i7", merge: Latest); // RushEndTime
        Number("i8", merge: Larger); // RushMaxLevelWinCount
        Add(new NumberListController("i13")); // AdventureSublevels
        Number("i14", merge: Latest, otherwise: 1); // AdventureCurrentLevel
        Number("i15", merge: Latest, otherwise: 1); // AdventureNextLevel
        Number("i16", merge: Latest); // AdventureFlags
        Date("i17", merge: Latest); // AdventureEndTime
        Number("i18", merge: Larger); // AdventureMaxLevelWinCount
        Count("r"); // BrainOutTicket
        Number("r2", merge: Larger, otherwise: 1); // BrainOutMaxLevel
        Number("r3", merge: Larger); // BrainOutRewardedLevel

        // The mini-game

        Number("j", merge: Latest); // MiniGameCurrentType
        Flag("j1", merge: Latest); // MiniGameCompleted
        Add(new NumberListController("j2")); // UnblockCarLevels
        Number("j3", merge: Latest); // UnblockCarCurrentLevelIndex
        Date("j4", merge: Latest); // UnblockCarEndTime
        Number("j5", merge: Larger); // UnblockCarWinCount

        // Events

        Date("k", merge: Latest); // HalloweenEndTime
        Date("k2", merge: Latest); // ThanksgivingEndTime
        Date("k3", merge: Latest); // XmasEndTime

        // Purchases and offers

        Count("l2"); // IAPTotalPrice
        Number("l3", merge: Latest); // IAPTotalPriceWeekend
        Count("l4"); // IAPBuyCount
        Add(new PlainTextController("l5", AllItems)); // IAPPackageNames
        Date("l6", merge: Latest); // WeekendOfferNextTime
        Date("l7", merge: Latest); // LimitedPackStartTime
        Date("l8", merge: Latest); // SpecialBundleStartTime
        Number("l10", merge: Latest, otherwise: (int)TypeIAP.NonOffer); // SuperOffer
        Number("l11", merge: Latest, otherwise: -1); // NewSuperBundlePack
        Add(new PlainTextController("l12", Latest)); // ExtraBundle
        Number("l13", merge: Larger, otherwise: (int)TypeIAP.bundle_299); // TypeIAP
        Number("l14", merge: Larger); // Count999ToShow1999
        Date("l15", merge: Latest); // Show2PacksTime
        Number("l16", merge: Latest, otherwise: -1); // DayReceivedMembershipRewards
        Add(new PlainTextController("l17", Latest)); // MembershipRewardsReceiveDaily
        Date("l18", merge: Latest); // LastDayReceiveMembershipRewards
        Flag("l19", merge: Latest); // LogShowWeekendOffer
        Number("l20", merge: Larger); // SessionBought2999
        Date("l21", merge: Latest); // ShowLastOneTimeOfferInshop

        // Premium gifts

        Number("n", merge: Latest, otherwise: -1); // PremiumRewardIndex
        Number("n2", merge: Union); // ClaimedPremiumRewards

        // Days

        Date("t", merge: Smaller); // InstallTime
        Date("t2", merge: Latest); // DailyStartTime
        Date("t3", merge: LaterPast); // LastStartTime
        Date("t4", merge: Latest); // DailyNotificationShowTime

        // The way through the levels

        Number("o", merge: Latest); // MaxLevelLoseCount
        Number("o2", merge: Latest); // MaxLevelLoseCount2
        Number("l9", merge: Larger); // WelcomeBackCount
        Number("o3", merge: Union); // ClaimedWelcomeLevelRewards
        Number("o4"); // InterstitialWinCount
        Flag("of1", merge: Latest); // HasZoneReward
        Flag("of2", merge: Latest); // NewZone

        // Lists, the oldest item first

        Add(new PlainTextController("q", AllItems)); // CloudID
        Add(new PlainTextController("q2", AllItems)); // OldUserID
        Add(new PlainTextController("q3", AllItems)); // Email
        Add(new PlainTextController("q4", AllItems)); // DeviceID
        Add(new PlainTextController("q5", AllItems)); // AppVersions
        Add(new PlainTextController("q6", AllItems)); // GiftCodes

        _machines = Add(new Machines("y", [.. Items.OfType<ResourceIntController>()]));
    }

    public override void Disown() => _machines.Disown();

    /// <summary>The list of machines comes only with everything else.</summary>
    protected override IEnumerable<string> KeysOf(PropertyController item) => item == _machines ? [] : base.KeysOf(item);

    private void Date(string key, Merge<DateTime?>? merge = null) => Add(new PlainDateController(key, merge));
}
