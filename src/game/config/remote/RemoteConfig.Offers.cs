namespace Tesmer;

// Offers, purchases and films.
public static partial class RemoteConfig
{
    private static readonly IntController _dayStartWeekend = new("day_weekend_special_start", 6);
    private static readonly IntController _dayEndWeekend = new("day_weekend_special_end", 1);
    private static readonly IntController _levelUnlockWeekend = new("lvl_unlock_weekend", 30);
    private static readonly IntController _valueResetWeekend = new("value_reset_weekend", 20);
    private static readonly IntController _dayToShowWeekend = new("day_show_weekend", 3);
    private static readonly BoolController _weekendIngame = new("weekend_ingame", false);
    private static readonly IntController _purchaseTimeOut = new("iap_time_out", 20);
    private static readonly BoolController _superOfferUnder60 = new("offer_60", false);
    private static readonly BoolController _showBundle19InShop = new("bundle_19_in_shop", false);
    private static readonly IntController _showInterstitialZone2 = new("interstital_zone_2", 3);
    private static readonly IntController _showInterstitialZone3 = new("interstital_zone_3", 2);
    private static readonly IntController _adsRushCount = new("ads_rush", 3);
    private static readonly IntController _adsError = new("Ads_Error", 0);
    private static readonly BoolController _logVideoNotReady = new("log_video_not_ready", false);
    private static readonly IntController _freeLiveVideo = new("FreeLive_Amount", -1);
    private static readonly IntController _freeLiveVideoTime = new("FreeLive_Time", -1);
    private static readonly IntArrayController _valuesWeekend = new("iap_required_show_weekends", 0, 20, 80);
    private static readonly IntArrayController _valuesSuperOffer = new("iap_required_show_superoffer", 0, 50, 80);

    /// <summary>The weekend's offer begins on the day after this one; Sunday is 0.</summary>
    public static int DayStartWeekend => _dayStartWeekend.Value;

    /// <summary>It ends before this day.</summary>
    public static int DayEndWeekend => _dayEndWeekend.Value;

    public static int LevelUnlockWeekend => _levelUnlockWeekend.Value;
    public static int ValueResetWeekend => _valueResetWeekend.Value;

    /// <summary>Days since the first start.</summary>
    public static int DayToShowWeekend => _dayToShowWeekend.Value;

    public static bool WeekendIngame => _weekendIngame.Value;

    /// <summary>Seconds.</summary>
    public static int PurchaseTimeOut => _purchaseTimeOut.Value;

    public static bool SuperOfferUnder60 => _superOfferUnder60.Value;
    public static bool ShowBundle19InShop => _showBundle19InShop.Value;

    /// <summary>Wins between two advertisements, up to level 29.</summary>
    public static int ShowInterstitialZone2 => _showInterstitialZone2.Value;

    /// <summary>The same for later levels.</summary>
    public static int ShowInterstitialZone3 => _showInterstitialZone3.Value;

    /// <summary>Levels of a rally between two advertisements.</summary>
    public static int AdsRushCount => _adsRushCount.Value;

    /// <summary>Not 0: a film that can't be shown pays its reward all the same.</summary>
    public static int AdsError => _adsError.Value;

    public static bool LogVideoNotReady => _logVideoNotReady.Value;

    /// <summary>Lives for a film.</summary>
    public static int FreeLiveVideo => _freeLiveVideo.Value;

    /// <summary>Seconds until the next one.</summary>
    public static int FreeLiveVideoTime => _freeLiveVideoTime.Value;

    public static bool FreeLifeVideoEnabled => FreeLiveVideo >= 1 && FreeLiveVideoTime > 0;

    // What a player has spent before the weekend's offer shows, and before it grows

    public static int ValueWeekend1 => _valuesWeekend[0];
    public static int ValueWeekend2 => _valuesWeekend[1];
    public static int ValueWeekend3 => _valuesWeekend[2];

    // The same for the super offer

    public static int ValueSuperOffer1 => _valuesSuperOffer[0];
    public static int ValueSuperOffer2 => _valuesSuperOffer[1];
    public static int ValueSuperOffer3 => _valuesSuperOffer[2];
}
