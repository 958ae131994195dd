/*
 * Names the resource paths of the game's tables and the headings of their columns. As constants of
 * the partial class Configs they can be used without loading an instance, unlike what is read
 * through the singleton. The compiler doesn't compare them with the data, so a renamed table or
 * heading has to be changed here in the same step.
 */
namespace Tesmer;

// The tables, and the names of their columns. Columns of languages are named like the languages.
public sealed partial class Configs
{
    /// <summary>
    /// Paths have no file extension, the same form that LevelConfig passes to CSVReader.Read for
    /// "tables/hard-levels".
    /// </summary>
    public const string RESOURCE_SHOPIAP_TABLEASSET = "tables/shop";
    public const string RESOURCE_LEVELUNLOCKFUNCTION_TABLEASSET = "tables/unlock-levels";
    public const string RESOURCE_OPENCHEST_TABLEASSET = "tables/star-chests";
    public const string RESOURCE_REWARD_RUSH_TABLEASSET = "tables/rush-rewards";
    public const string RESOURCE_REWARD_ADVENTURE_TABLEASSET = "tables/adventure-rewards";
    public const string RESOURCE_REWARD_EVENT_TABLEASSET = "tables/event-gifts";
    public const string RESOURCE_LUCKY_WHEEL_TABLEASSET = "tables/free-wheel";
    public const string RESOURCE_PAID_LUCKY_WHEEL_TABLEASSET = "tables/paid-wheel";
    public const string RESOURCE_COMEBACK_REWARDS_TABLEASSET = "tables/comeback-gifts";
    public const string RESOURCE_PIGGY_REWARDS_TABLEASSET = "tables/piggy-gifts";
    /// <summary>
    /// Lies under "texts/", not "tables/" like the others, so a path can't be built from one common
    /// folder.
    /// </summary>
    public const string RESOURCE_DIALOGUE_TABLEASSET = "texts/dialogues";
    public const string RESOURCE_DAILY_REWARDS_TABLEASSET = "tables/daily-gifts";
    public const string RESOURCE_LUCKY_CARD_TABLEASSET = "tables/lucky-cards";
    public const string RESOURCE_SUPER_PASS_TABLEASSET = "tables/season-pass";

    /// <summary>Part of the name of every column that holds items.</summary>
    public const string CSV_IAP_ITEM = "Item";

    /// <summary>Part of the name of every column that holds a milestone.</summary>
    public const string CSV_MILE = "Mile";

    public const string CSV_LEVEL = "level";
    public const string CSV_DESCRIPTION = "description";
    public const string CSV_VALUE = "value";
    public const string CSV_SPRITE_NAME = "sprite";
    public const string CSV_CHARACTER_TYPE = "character";

    // Packs of the shop
    public const string CSV_IAP_PACK_ID = "PackID";
    /// <summary>
    /// Contains "Price", the whole name of another column: a match by part of the name would find
    /// both.
    /// </summary>
    public const string CSV_IAP_SALE_PRICE = "SalePrice";
    public const string CSV_IAP_PACK_NAME = "PackName";
    public const string CSV_IAP_PRICE = "Price";
    public const string CSV_IAP_IS_BUNDLE = "IsBundle";
    public const string CSV_IAP_EXTRA = "Extra";
    public const string CSV_SALE_OFF = "SaleOff";

    // Lucky cards
    public const string CSV_RATIO = "Ratio";
    /// <summary>
    /// "Ratio" is part of all four names here, so these columns have to be told apart by their full
    /// names.
    /// </summary>
    public const string CSV_FREE_RATIO = "FreeRatio";
    public const string CSV_BONUS_RATIO = "RatioBonus";
    public const string CSV_FREE_BONUS_RATIO = "FreeRatioBonus";

    // Talks
    public const string CSV_LOCATION = "location";
    public const string CSV_ID_CHARACTER = "idCharacter";
    public const string CSV_ID_EMOTION = "idEmotion";
    public const string CSV_ID_EMOTION_EXTRA = "idEmotionExtra";
}
