/*
 * Translates the game's enums into those of the protocol for the messages that the other half of
 * this class sends. Some go over by a plain cast, which holds only while both enums use the same
 * numbers; others are matched by name. Where a switch finds no match it falls back to an ordinary
 * value instead of failing, so a new member of a game enum is reported as something else until it
 * gets a case here.
 */
using QuillmoorServer.Shared.Enum;

namespace Tesmer;

// The game's words as messages know them. What they don't know has to pass as something else.
public static partial class EventAnalyticsManager
{
    /// <summary>
    /// The range relies on equal numbers on both sides from Coin to EventItem. An item outside of
    /// it that isn't BrainOutTicket is reported as Live.
    /// </summary>
    public static ItemTypeProto ParseItemType(ItemType itemType) => itemType switch
    {
        >= ItemType.Coin and <= ItemType.EventItem => (ItemTypeProto)itemType,
        ItemType.BrainOutTicket => ItemTypeProto.BrainOutTicket,
        _ => ItemTypeProto.Live,
    };

    /// <summary>All tracks of the season pass are one.</summary>
    public static GetFromTypeProto ParseGetFromType(GetFromType getFromType) =>
        getFromType is GetFromType.SeasonSilverRewards or GetFromType.SeasonGoldenRewards ? GetFromTypeProto.SeasonRewards : (GetFromTypeProto)getFromType;

    /// <summary>
    /// A cast checks nothing: a number that the protocol doesn't know is passed on unchanged.
    /// </summary>
    public static BeginBoosterTypeProto ParseBeginBoosterType(BeginItemType beginItemType) => (BeginBoosterTypeProto)beginItemType;

    public static LevelTypeProto ParseLevelType(LevelType levelType) => levelType.ToLevelTypeProto();

    /// <summary>
    /// Joker has no case of its own and gets Rainbow through the default, as would any booster
    /// added later.
    /// </summary>
    public static BoosterTypeProto ParseBoosterType(BoosterType boosterType) => boosterType switch
    {
        BoosterType.Clown => BoosterTypeProto.Towtruck,
        BoosterType.PoliceCar => BoosterTypeProto.Police,
        BoosterType.ChangeCar => BoosterTypeProto.ChangeCar,
        _ => BoosterTypeProto.Rainbow,
    };

    /// <summary>A prize of the wheel or of the lucky cards.</summary>
    public static RewardTypeProto ParseRewardType(ItemType itemType, int amount) => itemType switch
    {
        ItemType.Joker => RewardTypeProto.Rainbow,
        ItemType.Clown => RewardTypeProto.Towtruck,
        ItemType.PoliceCar => RewardTypeProto.Police,
        ItemType.Jackpot => RewardTypeProto.Jackpot,
        ItemType.Live => amount == 2 ? RewardTypeProto.Live2 : RewardTypeProto.Live1H,
        ItemType.Coin => amount == 1 ? RewardTypeProto.Coin : RewardTypeProto.Coin10,
        _ => RewardTypeProto.Coin,
    };

    /// <summary>How moves were paid for: by their price, or by a film.</summary>
    public static BuyMoreMoveTypeProto ParseBuyMoreMove(int coins) => coins switch
    {
        9 => BuyMoreMoveTypeProto.Buy9,
        19 => BuyMoreMoveTypeProto.Buy19,
        29 => BuyMoreMoveTypeProto.Buy29,
        _ => BuyMoreMoveTypeProto.Video,
    };

    /// <summary>
    /// Loading and Non are reported as the main menu too.
    /// </summary>
    public static SceneIDProto ParseSceneID(SceneID sceneID) => sceneID == SceneID.GamePlay ? SceneIDProto.InGame : SceneIDProto.MainMenu;

    public static EventItemTypeProto ToProtoType(EventItemType eventItemType) => (EventItemTypeProto)eventItemType;

    public static PassTypeProto PassToProtoType(SeasonPassType passType) => passType switch
    {
        SeasonPassType.Golden => PassTypeProto.Golden,
        SeasonPassType.Silver => PassTypeProto.Silver,
        _ => PassTypeProto.Free,
    };
}
