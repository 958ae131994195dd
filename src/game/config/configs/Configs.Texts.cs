/*
 * Collects the patterns of short texts, the marks and tags for coloured words, the event names for
 * analytics and the keys of stored preferences. Patterns with {0} take their arguments in order,
 * as string.Format does. Texts on screen can change freely, but a changed preference key no longer
 * finds the value stored under the old one, and a changed event name starts a new event in the
 * reports.
 */
namespace Tesmer;

// Forms of short texts, and names that others rely on.
public sealed partial class Configs
{
    public const string AmountFormat = "x{0}";
    public const string FORMAT_COUNT_CHEST_STAR = "{0}/{1}";
    public const string FORMAT_PRICE = "${0}";
    /// <summary>
    /// The percent sign is already in the pattern, so the argument is a whole percentage: 30 gives
    /// "30%" above "Off", while 0.3 would show as "0.3%".
    /// </summary>
    public const string FORMAT_SALE_OFF = "<size=75>{0}%</size>\nOff";
    public const string FORMAT_WEEKEND_SALE_OFF = "<size=50>{0}%</size>\nOff";
    public const string FORMAT_ADD_ITEM = "+{0}";
    public const string FORMAT_AMOUNT_REWARD = "+{0}";
    /// <summary>
    /// The minus is written here, so the count comes without a sign: 1 gives "-1", but -1 would
    /// give "--1".
    /// </summary>
    public const string FORMAT_USE_ITEM = "-{0}";
    public const string FORMAT_AMOUNT_COINS = "{0}";
    /// <summary>
    /// Takes hours, whereas ItemType.UnlimitedLive counts minutes: 120 must be divided by 60 before
    /// it shows as "2h".
    /// </summary>
    public const string FORMAT_UNLIMITED_LIVES = "{0}h";
    public const string FORMAT_UNLIMITED_LIVES_MIN = "{0}m";
    public const string LinkFormat = "<u><i>{0}</i></u>";
    public const string DefaultUserName = "YourName";
    public const string TEXT_BUTTON_OK = "OK";
    public const string TEXT_NONE = "None";

    /// <summary>Country, region and city of a purchase.</summary>
    public const string FORMAT_LOCATION_IAP = "{0},{1},{2}";

    // Words that stand out: the mark before the word, and what it becomes
    public const char TEXT_BOLD_BLUE = '@';
    public const char TEXT_BOLD_RED = '#';
    public const char TEXT_BOLD_GREEN = '$';
    public const char TEXT_ITALIC_VIOLET = '^';
    /// <summary>
    /// The space after the closing tag belongs to the pattern, so a caller that adds its own gets
    /// two.
    /// </summary>
    public const string TEXT_BB = "<color=#0000ffff><b>{0}</b></color> ";
    public const string TEXT_BR = "<color=#ff0000ff><b>{0}</b></color> ";
    public const string TEXT_BG = "<color=#008000ff><b>{0}</b></color> ";
    public const string TEXT_IV = "<color=#800000ff><b><i>{0}</i></b></color> ";
    public const string TEXT_SKILLSCREEN_ONELINE = "<color=red>{0}</color><color=white>{1}</color>";

    // What ends or parts a word
    public const char DOT = '.';
    public const char QUESTIONMARK = '?';
    public const char EXCLAMATIONMARK = '!';
    public const char SPACE_CHAR = ' ';
    public const char PIPE = '|';
    public const string CHAR_OPEN = "{";
    public const string CHAR_CLOSE = "}";

    // Events of the analytics service

    public const string FORMAT_LOG_EVENT_IAP_ANALYTICS = "IAP_{0}";
    public const string FORMAT_LOG_EVENT_IAP_BUY_FAIL = "IAP_FAIL";
    public const string LOG_EVENT_OPEN_STARCHEST = "Open_StarChest";
    public const string LOG_EVENT_LOGIN_FB_SUCCESS = "LoginFB_Success";
    public const string LOG_EVENT_ADSSDK_REWARD_ADS = "AdsSdk_Rewarded_Ads_{0}";
    public const string LOG_EVENT_ADSSDK_INTERSTITIAL = "AdsSdk_Interstitial_{0}";
    public const string LOG_EVENT_REDEM_CODE = "Event_Redem_Code";
    public const string LOG_EVENT_LUCKY_CARDS = "Event_LuckyCard_{0}";

    // Keys of the device's preferences

    public const string KEY_SAVE_REQUEST_NOTIF = "KeyRequestNotif";
    public const string KEY_BUNDLE = "BuyBundleIAP";
    public const string KEY_FIRST_TIME_SPIN = "FirstTimeSpin";
    public const string KEY_LANGUAGE = "LanguageKey";
    public const string KEY_SAVE_TIME_FIRST_OPEN = "KeyFirstOpen";
    public const string KEY_GEN_LEVEL1_DATA_SCORE = "KeyGenLevel1";
    /// <summary>
    /// Filled with a level, so that each has its own key: 12 gives "LoseAtLevel_12".
    /// </summary>
    public const string KEY_COUNT_LOSE_LEVEL = "LoseAtLevel_{0}";
    public const string KEY_LOGIN_FB = "LoginFBFirstTime";
    /// <summary>
    /// An enum passed as the argument is written by its name, so renaming a member would change its
    /// key.
    /// </summary>
    public const string FORMAT_KEY_UNLOCK_FUNCTION = "Unlock_Function_{0}";
    public const string FORMAT_KEY_GROUP_USER_RANKING = "GroupRanking_Level_{0}";

    /// <summary>Tells of a talk, by its level and place, that it was heard.</summary>
    public const string FORMAT_SAVE_DIALOGUE = "Dialogue_{0}_{1}";
}
