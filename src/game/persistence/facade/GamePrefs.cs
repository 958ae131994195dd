using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>The player's state: everybody reads and changes it here.</summary>
/// <remarks>
/// It lies in the record of this machine. Most of it can lie in the account's data on its server as well: two switches of the
/// service say whether that is read in place of the record, and whether it is written beside it. The record is always written, and it is what
/// is read where the player has a cloud of their own: only one of both can carry their coins to other machines.
/// </remarks>
public static partial class GamePrefs
{
    private static GameData? _gameData;

    static GamePrefs() => Stage.Closed += () => (_gameData, UserData) = (null, null);

    /// <summary>Whether there is a record.</summary>
    public static bool Initialized => _gameData != null;

    /// <summary>The account's data; none while there is no service that keeps it.</summary>
    public static IUserData? UserData { get; set; }

    /// <summary>The account's data is read in place of the record.</summary>
    public static bool GetUserDataEnabled => RemoteConfig.GetUserDataEnabled;

    /// <summary>The account's data is written too.</summary>
    public static bool SetUserDataEnabled => RemoteConfig.SetUserDataEnabled;

    /// <summary>The record is written, whatever a service says.</summary>
    public static bool SetGameDataEnabled => true;

    private static GameData Data => _gameData ?? throw new InvalidOperationException("nobody has loaded the player's record");

    private static IUserData? ReadUserData => GetUserDataEnabled && !CloudHelper.CloudSupported ? UserData : null;

    private static IUserData? WrittenUserData => SetUserDataEnabled ? UserData : null;

    /// <summary>Takes the player's record, once it is loaded.</summary>
    public static void Init(GameData gameData)
    {
        _gameData = gameData;
        _lives.Forget();
        _tickets.Forget();
    }

    /// <summary>Has the player's dates go with the clock. To be called in every frame.</summary>
    internal static void FollowClock()
    {
        // Hours in which none is lost may go on.
        if (_gameData?.FollowClock() == true)
            _lives.Announce();
    }

    /// <summary>A server says by how much the clock is behind.</summary>
    internal static void NoteBehind(TimeSpan time) => _gameData?.NoteBehind(time);

    private static T Get<T>(GenericController<T> item) =>
        item.UserDataKey is { } key && ReadUserData is { } userData ? item.BelieveAccount(userData.Get<T>(key)) : item.Value;

    private static void Set<T>(GenericController<T> item, T value)
    {
        if (item.UserDataKey is { } key)
            WrittenUserData?.Set(key, value);
        item.Value = value;
    }

    private static bool GetBit(GenericController<int> word, int bit) => FlagHelper.IsOn(Get(word), bit);

    /// <summary>Changes one bit in both places: the others may differ.</summary>
    private static void SetBit(GenericController<int> word, int bit, bool isOn)
    {
        if (word.UserDataKey is { } key && WrittenUserData is { } userData)
            userData.Set(key, FlagHelper.Set(userData.Get<int>(key), bit, isOn));
        word.Value = FlagHelper.Set(word.Value, bit, isOn);
    }
}
