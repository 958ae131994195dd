namespace Tesmer;

// Yes-and-no facts. The record keeps them as masks in two numbers.
public static partial class GamePrefs
{
    /// <summary>Where the account's data has a flag: the bit of a number, or a value of its own. What isn't here is only in the record.</summary>
    private static readonly Dictionary<GameFlags, (string Key, int Bit)> _userDataFlags = new()
    {
        [GameFlags.JokerUnlocked] = ("f", 0),
        [GameFlags.ClownUnlocked] = ("f", 1),
        [GameFlags.PoliceCarUnlocked] = ("f", 2),
        [GameFlags.FirstDrawCard] = ("f", 7),
        [GameFlags.ClaimedULiveLuckyCard] = ("f", 8),
        [GameFlags.ChangeNameFirsTime] = ("f", 9),
        [GameFlags.LoginFB] = ("f", 10),
        [GameFlags.RatedUs] = ("f", 11),
        [GameFlags.AdsRemoved] = ("f", 12),
        [GameFlags.ClaimPremiumReward] = ("f", 14),
        [GameFlags.BoughtBundle299] = ("f3", 0),
        [GameFlags.BuyCoinLimitedTime] = ("f3", 1),
        [GameFlags.BuySuperOffer] = ("f3", 2),
        [GameFlags.BoughtSuperOfferUnderLevel60] = ("f3", 3),
    };

    /// <inheritdoc cref="_userDataFlags"/>
    private static readonly Dictionary<GameLocalFlags, (string Key, int Bit)> _userDataLocalFlags = new()
    {
        [GameLocalFlags.GetLoseReward] = ("f", 13),
        [GameLocalFlags.SoundEnabled] = ("f4", 0),
        [GameLocalFlags.MusicEnabled] = ("f4", 1),
        [GameLocalFlags.FirstTimeGetAvatar] = ("f4", 2),
        [GameLocalFlags.ZoneReward] = ("of1", OwnValue),
        [GameLocalFlags.NewZone] = ("of2", OwnValue),
        [GameLocalFlags.MiniGameWon] = ("j1", OwnValue),
    };

    private const int OwnValue = -1;

    /// <summary>Whether the record has any of these flags.</summary>
    public static bool IsFlagOn(GameFlags flag) => FlagHelper.IsOn(Data.Flags.Value, flag);

    /// <inheritdoc cref="IsFlagOn(GameFlags)"/>
    public static bool IsFlagOn(GameLocalFlags flag) => FlagHelper.IsOn(Data.LocalFlags.Value, flag);

    /// <summary>Changes the record alone.</summary>
    public static void SetFlagOn(GameFlags flag, bool isOn) => Data.Flags.Value = FlagHelper.SetOn(Data.Flags.Value, flag, isOn);

    /// <inheritdoc cref="SetFlagOn(GameFlags, bool)"/>
    public static void SetFlagOn(GameLocalFlags flag, bool isOn) => Data.LocalFlags.Value = FlagHelper.SetOn(Data.LocalFlags.Value, flag, isOn);

    private static bool Get(GameFlags flag) =>
        ReadUserData is { } userData && _userDataFlags.TryGetValue(flag, out var place) ? IsOn(userData, place) : IsFlagOn(flag);

    private static bool Get(GameLocalFlags flag) =>
        ReadUserData is { } userData && _userDataLocalFlags.TryGetValue(flag, out var place) ? IsOn(userData, place) : IsFlagOn(flag);

    private static void Set(GameFlags flag, bool isOn)
    {
        if (WrittenUserData is { } userData && _userDataFlags.TryGetValue(flag, out var place))
            SetOn(userData, place, isOn);
        SetFlagOn(flag, isOn);
    }

    private static void Set(GameLocalFlags flag, bool isOn)
    {
        if (WrittenUserData is { } userData && _userDataLocalFlags.TryGetValue(flag, out var place))
            SetOn(userData, place, isOn);
        SetFlagOn(flag, isOn);
    }

    private static bool IsOn(IUserData userData, (string Key, int Bit) place) =>
        place.Bit == OwnValue ? userData.Get<bool>(place.Key) : FlagHelper.IsOn(userData.Get<int>(place.Key), place.Bit);

    private static void SetOn(IUserData userData, (string Key, int Bit) place, bool isOn)
    {
        if (place.Bit == OwnValue)
            userData.Set(place.Key, isOn);
        else
            userData.Set(place.Key, FlagHelper.Set(userData.Get<int>(place.Key), place.Bit, isOn));
    }
}
