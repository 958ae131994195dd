/*
 * Names the fields of the JSON reports, so that the methods of AnalyticsManager which fill
 * SharedDict share one spelling for each. With puts a value under its key by Dictionary.Add, which
 * throws when the key is there already, so no two constants may hold the same text if they can
 * meet in one report. The texts are what goes over the wire: a constant can be renamed freely, but
 * a changed text reaches the server as another field.
 */
namespace Tesmer;

// What the server that reads JSON calls the things that we report.
public static partial class AnalyticsManager
{
    /// <summary>
    /// Being nested, constants such as LevelType and ItemType don't hide the enums of the same name
    /// from the rest of AnalyticsManager.
    /// </summary>
    public static class Keys
    {
        // The player's stock
        public const string Coins = "coins";
        public const string Lives = "lives";
        /// <summary>
        /// Carries seconds that are left, not a number of lives; AddResources lifts a negative one
        /// to 0.
        /// </summary>
        public const string UnlimtedLives = "uLives";
        public const string Tickets = "tickets";
        public const string BrainOutTickets = "boTickets";
        /// <summary>
        /// One text for three counts, in the order jokers, clowns, police cars. AddResources leaves
        /// it out when none of them is above 0.
        /// </summary>
        public const string Boosters = "boosters";
        /// <summary>
        /// Filled from GamePrefs.Jokers in AddLogIAP, as TowTrucks is from GamePrefs.Clowns.
        /// </summary>
        public const string RainbowBuses = "RBs";
        public const string TowTrucks = "TTs";
        public const string PoliceCars = "PCs";
        public const string ChangeCars = "CCs";

        // The level
        public const string LevelType = "levelType";
        public const string Level = "level";
        public const string Sublevel = "sublevel";
        public const string Variant = "variant";
        public const string Version = "ver";
        /// <summary>
        /// AddLevelInfo looks for this key before it adds it, since a report may have called
        /// WithMaxLevel already and a second Add would throw.
        /// </summary>
        public const string MaxLevel = "maxLevel";
        public const string LoseCount = "loseCount";

        // What was taken along, and what was used
        public const string BeginItemType = "beginItemType";
        public const string NextCar = "nextCar";
        public const string AddMoves = "addMoves";
        public const string DoubleMana = "doubleMana";
        public const string StartMoves = "sMoves";
        public const string ExtraMoves = "eMoves";
        public const string UsedMoves = "uMoves";
        public const string MergedRainbowBuses = "mRBs";
        public const string GarageRainbowBuses = "gRBs";
        public const string GarageTowTrucks = "gTTs";
        public const string GaragePoliceCars = "gPCs";
        public const string UsedRainbowBuses = "uRBs";
        public const string UsedTowTrucks = "uTTs";
        public const string UsedPoliceCars = "uPCs";
        public const string UsedChangeCars = "uCCs";
        public const string WatchedVideo = "watchedVideo";
        public const string BuyMoreMoves = "buyMoves";
        public const string PlayTime = "playTime";
        public const string Scores = "scores";
        public const string UsedCoins = "uCoins";
        public const string EndType = "endType";

        // Items and gifts
        public const string ItemType = "itemType";
        public const string BoosterType = "boosterType";
        public const string EventItemType = "evtItemType";
        public const string Current = "current";
        /// <summary>
        /// Time without losing lives is positive here: LogGetItems turns -30 lives into 30 of
        /// UnlimitedLive first.
        /// </summary>
        public const string Amount = "amount";
        public const string Remaining = "remaining";
        /// <summary>
        /// The number belongs to a different enum in each kind of report: 1 is
        /// ClaimChallengeRewards in "Interstitial" but BuyMoreLive in "RewardedVideo".
        /// </summary>
        public const string From = "from";
        public const string Stage = "stage";
        public const string MaxStage = "maxStage";
        public const string Rewards = "rewards";
        public const string Items = "items";
        public const string Free = "free";
        public const string Days = "days";
        public const string Code = "code";

        // Purchases
        public const string Package = "package";
        public const string TransactionID = "transactionID";
        public const string PackageBuyCount = "packageBuyCount";
        public const string BuyCount = "buyCount";
        public const string Path = "path";
        public const string SecondsFromStart = "secsFromStart";
        public const string SecondsFromFirstOpen = "secsFromInstall";
        public const string DaysFromFirstOpen = "daysFromInstall";
        public const string Location = "location";
        public const string Country = "country";
        public const string Currency = "currency";

        // The rest
        public const string FacebookId = "fbId";
        public const string FacebookName = "fbName";
        public const string Error = "error";
        public const string Failed = "failed";
        public const string Json = "json";
        public const string Type = "type";
        public const string Title = "title";
        public const string Value = "value";
    }
}
