/*
 * Keeps each yes-and-no fact readable from two places, the record and the account's data. The two
 * dictionaries say which flags have a place in the account's data. The Get overloads ask that
 * place when ReadUserData gives something and the flag is listed, and fall back to the record
 * otherwise; the Set overloads write to the place if WrittenUserData is there, and to the record
 * in any case. IsFlagOn and SetFlagOn pass the account by. IsOn and SetOn work on a place alone,
 * so start items and the copying into the account's data use them too.
 */
namespace Tesmer;

// Yes-and-no facts. The record keeps them as masks in two numbers.
public static partial class GamePrefs
{
    /// <summary>Where the account's data has a flag: the bit of a number, or a value of its own. What isn't here is only in the record.</summary>
    private static readonly Dictionary<GameFlags, (string Key, int Bit)> _userDataFlags = new()
    {
        [GameFlags.JokerUnlocked] = PlaceOf(UserDataFlags.RainbowBusUnlocked),
        [GameFlags.ClownUnlocked] = PlaceOf(UserDataFlags.TowTruckUnlocked),
        [GameFlags.PoliceCarUnlocked] = PlaceOf(UserDataFlags.PoliceCarUnlocked),
        [GameFlags.FirstDrawCard] = PlaceOf(UserDataFlags.LuckyCardFirstFreePick),
        [GameFlags.ClaimedULiveLuckyCard] = PlaceOf(UserDataFlags.LuckyCardClaimedULive),
        [GameFlags.ChangeNameFirsTime] = PlaceOf(UserDataFlags.ChangedName),
        [GameFlags.LoginFB] = PlaceOf(UserDataFlags.LoggedInFacebook),
        [GameFlags.RatedUs] = PlaceOf(UserDataFlags.RatedUs),
        [GameFlags.AdsRemoved] = PlaceOf(UserDataFlags.AdsRemoved),
        [GameFlags.ClaimPremiumReward] = PlaceOf(UserDataFlags.ClaimedPremiumRewards),
        [GameFlags.BoughtBundle299] = PlaceOf(UserDataIAPFlags.BoughtBundle299),
        [GameFlags.BuyCoinLimitedTime] = PlaceOf(UserDataIAPFlags.BuyCoinLimitedTime),
        [GameFlags.BuySuperOffer] = PlaceOf(UserDataIAPFlags.BuySuperOffer),
        [GameFlags.BoughtSuperOfferUnderLevel60] = PlaceOf(UserDataIAPFlags.BoughtSuperOfferUnderLevel60),
    };

    /// <inheritdoc cref="_userDataFlags"/>
    private static readonly Dictionary<GameLocalFlags, (string Key, int Bit)> _userDataLocalFlags = new()
    {
        [GameLocalFlags.GetLoseReward] = PlaceOf(UserDataFlags.ClaimedLoseRewards),
        [GameLocalFlags.SoundEnabled] = PlaceOf(UserDataLocalFlags.SoundEnabled),
        [GameLocalFlags.MusicEnabled] = PlaceOf(UserDataLocalFlags.MusicEnabled),
        [GameLocalFlags.FirstTimeGetAvatar] = PlaceOf(UserDataLocalFlags.FirstTimeGetFacebookAvatar),
        [GameLocalFlags.ZoneReward] = ("of1", OwnValue),
        [GameLocalFlags.NewZone] = ("of2", OwnValue),
        [GameLocalFlags.MiniGameWon] = ("j1", OwnValue),
    };

    /// <summary>
    /// Stands in for the bit where the key holds a bool by itself, as "of1" does. IsOn and SetOn
    /// must both test for it before they treat the number as a bit.
    /// </summary>
    private const int OwnValue = -1;

    /// <summary>Whether the record has any of these flags.</summary>
    public static bool IsFlagOn(GameFlags flag) => FlagHelper.IsOn(Data.Flags.Value, flag);

    /// <inheritdoc cref="IsFlagOn(GameFlags)"/>
    public static bool IsFlagOn(GameLocalFlags flag) => FlagHelper.IsOn(Data.LocalFlags.Value, flag);

    /// <summary>Changes the record alone.</summary>
    public static void SetFlagOn(GameFlags flag, bool isOn) => Data.Flags.Value = FlagHelper.SetOn(Data.Flags.Value, flag, isOn);

    /// <inheritdoc cref="SetFlagOn(GameFlags, bool)"/>
    public static void SetFlagOn(GameLocalFlags flag, bool isOn) => Data.LocalFlags.Value = FlagHelper.SetOn(Data.LocalFlags.Value, flag, isOn);

    /// <summary>
    /// The account's answer wins even when the record says otherwise; the two are not combined. A
    /// flag without an entry in the dictionary is answered by the record, whether or not there is
    /// an account.
    /// </summary>
    private static bool Get(GameFlags flag) =>
        ReadUserData is { } userData && _userDataFlags.TryGetValue(flag, out var place) ? IsOn(userData, place) : IsFlagOn(flag);

    private static bool Get(GameLocalFlags flag) =>
        ReadUserData is { } userData && _userDataLocalFlags.TryGetValue(flag, out var place) ? IsOn(userData, place) : IsFlagOn(flag);

    private static void Set(GameFlags flag, bool isOn)
    {
        if (WrittenUserData is { } userData && _userDataFlags.TryGetValue(flag, out var place))
            SetOn(userData, place, isOn);
        // Done even after the account was written, so that Get still finds the value when
        // ReadUserData gives nothing.
        SetFlagOn(flag, isOn);
    }

    private static void Set(GameLocalFlags flag, bool isOn)
    {
        if (WrittenUserData is { } userData && _userDataLocalFlags.TryGetValue(flag, out var place))
            SetOn(userData, place, isOn);
        SetFlagOn(flag, isOn);
    }

    /// <summary>
    /// The key depends on the account's enum, not on the record's: GetLoseReward is a local flag in
    /// the record, yet lies under "f" beside the flags of GameFlags.
    /// </summary>
    private static (string Key, int Bit) PlaceOf(UserDataFlags flag) => ("f", (int)flag);

    private static (string Key, int Bit) PlaceOf(UserDataIAPFlags flag) => ("f3", (int)flag);

    private static (string Key, int Bit) PlaceOf(UserDataLocalFlags flag) => ("f4", (int)flag);

    private static bool IsOn(IUserData userData, (string Key, int Bit) place) =>
        place.Bit == OwnValue ? userData.Get<bool>(place.Key) : FlagHelper.IsOn(userData.Get<int>(place.Key), place.Bit);

    /// <summary>
    /// Many flags share one number, so the number is read first, changed in one bit and written
    /// back whole. Writing without that read would wipe the other flags under the same key.
    /// </summary>
    private static void SetOn(IUserData userData, (string Key, int Bit) place, bool isOn)
    {
        if (place.Bit == OwnValue)
            userData.Set(place.Key, isOn);
        else
            userData.Set(place.Key, FlagHelper.Set(userData.Get<int>(place.Key), place.Bit, isOn));
    }
}
