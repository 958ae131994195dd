using Tesmer;

namespace Brenvik.Server;

/// <summary>
/// What our server for players' data, rankings and reports can do. Each operation answers once: with <see cref="ErrorCode.None"/> and what
/// was asked for, or with another code and nothing. Where something needed is missing, that answer comes at once and nothing is sent.
/// </summary>
public interface IServer
{
    // Who plays

    /// <summary>Answers the player of a device; a new one for a new device.</summary>
    void LoginWithDevice(DeviceInfo deviceInfo, Callback<string?, ErrorCode>? callback);

    void LoginWithUserID(string? userID, Callback<string?, ErrorCode>? callback);

    void LoginWithFacebook(string? facebookID, Callback<string?, ErrorCode>? callback);

    void LinkFacebook(string? userID, FacebookInfo facebookInfo, Callback<ErrorCode>? callback);

    void GetFacebookInfo(string? facebookID, Callback<FacebookInfo?, ErrorCode>? callback);

    /// <summary>All players of a device, the last one last.</summary>
    void GetUserIDs(string? deviceID, Callback<List<string>?, ErrorCode>? callback);

    void GetDeviceValues(string? deviceID, Callback<Dictionary<string, string>?, ErrorCode>? callback);

    void SetDeviceValues(string? deviceID, IReadOnlyDictionary<string, string>? keyValues, Callback<ErrorCode>? callback);

    // What a player has

    void GetValue(string? userID, string? key, Callback<string?, ErrorCode>? callback);

    /// <param name="keys">An array in JSON.</param>
    void GetValues(string? userID, string? keys, Callback<Dictionary<string, string>?, ErrorCode>? callback);

    void GetValues(string? userID, IReadOnlyCollection<string>? keys, Callback<Dictionary<string, string>?, ErrorCode>? callback);

    /// <summary>Answers everything that the player has.</summary>
    void GetValues(string? userID, Callback<Dictionary<string, string>?, ErrorCode>? callback);

    /// <summary>Answers the same value of several players, by their ids.</summary>
    void GetValues(IReadOnlyCollection<string>? userIDs, string? key, Callback<Dictionary<string, string>?, ErrorCode>? callback);

    void SetValue(string? userID, string? key, string? value, Callback<ErrorCode>? callback);

    /// <param name="keys">Which of the values are sent.</param>
    void SetValues(string? userID, IReadOnlyDictionary<string, string>? keyValues, IReadOnlyCollection<string>? keys, Callback<ErrorCode>? callback);

    void SetValues(string? userID, IReadOnlyDictionary<string, string>? keyValues, Callback<ErrorCode>? callback);

    void DeleteKey(string? userID, string? key, Callback<ErrorCode>? callback);

    void DeleteKeys(string? userID, IReadOnlyCollection<string>? keys, Callback<ErrorCode>? callback);

    void DeleteAllKeys(string? userID, Callback<ErrorCode>? callback);

    // Rankings

    void UpdateCountry(string? userID, string? country, Callback<ErrorCode>? callback);

    void UpdateSagaRanking(string? userID, int maxLevel, int totalStars, Callback<ErrorCode>? callback);

    /// <summary>Answers the best players, and those around the player.</summary>
    void GetSagaRanking(string? userID, RankZone zone, int top, int around, Callback<List<SagaRankingResult>?, List<SagaRankingResult>?, ErrorCode>? callback);

    void GetRankingUserDatas(IReadOnlyCollection<string>? userIDs, Callback<List<RankingUserData>?, ErrorCode>? callback);

    // Reports and commands

    /// <param name="json">The event, as <see cref="ServerHelper"/> writes it.</param>
    void PostEvent(string json, Callback<ErrorCode>? callback);

    /// <inheritdoc cref="PostEvent"/>
    void RepostEvent(string json, Callback<ErrorCode>? callback);

    void GetCommands(string? userID, Callback<List<RemoteCommandData>?, ErrorCode>? callback);

    void SetCommandExecuted(string? commandID, Callback<ErrorCode>? callback);

    // Gifts

    void GetFreeGifts(Callback<List<GiftData>?, ErrorCode>? callback);

    void GetGift(string? code, Callback<Gift?, ErrorCode>? callback);

    void RedeemGift(string? code, Callback<ErrorCode>? callback);
}
