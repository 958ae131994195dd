using Tesmer;

namespace Brenvik.Server;

/// <summary>
/// The service that keeps texts of each player and texts for everybody. Each question ends within some seconds, also when the service stays silent.
/// </summary>
public static class BackendService
{
    /// <summary>Seconds.</summary>
    private const float Timeout = 10;

    private static string? _playerID;

    static BackendService() => Stage.Closed += static () => _playerID = null;

    /// <summary>Signs the player in: by their account for games, else by this machine.</summary>
    /// <param name="callback">Hears their id there; none when that failed.</param>
    public static void Login(Callback<string?> callback)
    {
        string account = CloudHelper.UserID != "" ? CloudHelper.UserID : Helper.DeviceID;
        Ask(server => server.Login(account), id =>
        {
            _playerID = id ?? _playerID;
            callback(id);
        });
    }

    /// <param name="callback">Hears the text; an empty one before there is any, none when that failed.</param>
    public static void GetPlayerRemoteData(string dataKey, Callback<string?> callback) =>
        AsPlayer(id => Ask(server => server.GetObject(id, dataKey), callback), () => callback(null));

    /// <param name="callback">Hears whether it is safe there.</param>
    public static void SetPlayerRemoteData(string dataKey, string value, Callback<bool> callback) => AsPlayer(
        id => Ask(
            server =>
            {
                server.SetObject(id, dataKey, value);
                return value;
            },
            answer => callback(answer != null)),
        () => callback(false));

    /// <inheritdoc cref="GetPlayerRemoteData"/>
    public static void GetRemoteConfigData(string dataKey, Callback<string?> callback) => Ask(server => server.GetTitleData(dataKey), callback);

    /// <summary>Tells that a gift that can't be had for ever was redeemed.</summary>
    public static void UpdateLimitGiftCode(string code) => Ask(
        server =>
        {
            server.CountGift(code);
            return code;
        },
        static _ => { });

    private static void AsPlayer(Callback<string> then, Callback otherwise)
    {
        if (_playerID != null)
            then(_playerID);
        else
            Login(id =>
            {
                if (id != null)
                    then(id);
                else
                    otherwise();
            });
    }

    private static void Ask(Func<PlayServer, string> question, Callback<string?> then) => Manager.Ask<string?>(
        answer => Stage.Services.Answer(OutsideService.Backend, isThere => answer(isThere ? question(ServerLine.PlayServer) : null)), then, null, Timeout);
}
