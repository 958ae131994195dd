using System.Text.Json;
using Brenvik.Server;
using Calvenor.Remote;
using Calvenor.Utils;
using Tesmer;

namespace Calvenor.Backend;

/// <summary>
/// The service that keeps texts of each player and texts for everybody. Whoever needs the player signs them in first, and each question ends
/// within some seconds, also when the service stays silent.
/// </summary>
public sealed partial class BackendService : IBackendService, IRemoteService, IRemoteServiceAsync
{
    /// <summary>Seconds.</summary>
    private const float Timeout = 10;

    /// <summary>The member of a function's answer that holds its one result.</summary>
    private const string ResultParam = "ApiResult";

    private static readonly BackendError _noAnswer = new(0, "the service doesn't answer");

    private (long Stamp, float Time) _clock;

    /// <summary>It goes on between the service's answers, also while the game is paused.</summary>
    public long ServerTimeStamp
    {
        get => _clock.Stamp > 0 ? _clock.Stamp + (long)(TimeHelper.CurrentTime - _clock.Time) : 0;
        set => _clock = (value, TimeHelper.CurrentTime);
    }

    private static BackendUniqueIds Ids => ServiceLocator.SharedInstance.Resolve<BackendUniqueIds>()!;

    /// <summary>Signs the player in: by their account for games, else by this machine.</summary>
    /// <param name="callback">Hears their id there; none when that failed.</param>
    public static void Login(Callback<string?> callback)
    {
        if (ServiceLocator.SharedInstance.Resolve<IBackendService>() is { } service)
            service.LoginWithPlatformOS(
                CloudHelper.UserID != "" ? CloudHelper.UserID : Helper.DeviceID, createUser: true, player => callback(player.PlayerID), _ => callback(null));
        else
            callback(null);
    }

    public void LoginWithPlatformOS(
        string platformUniqueDefine, bool createUser, Callback<BackendLoginResult>? onSuccess, Callback<BackendError>? onFailure) => Ask(
        server => server.Login(platformUniqueDefine, createUser),
        player =>
        {
            (Ids.BackendId, Ids.BackendEntityID, Ids.BackendEntityType) = (player.PlayerID, player.EntityID, player.EntityType);
            onSuccess?.Invoke(player);
        },
        onFailure);

    public Task<BackendLoginResult?> LoginWithPlatformOSAsync(string platformUniqueDefine, bool createUser) =>
        Await<BackendLoginResult>((then, otherwise) => LoginWithPlatformOS(platformUniqueDefine, createUser, then, _ => otherwise()));

    public void UserLogin(Callback<string?> callback) => CloudHelper.Authenticate(_ => Login(callback), 0);

    public void ExecuteAPIMethod(string apiName, string? apiParameters, bool logToStream, Callback? onSuccess, Callback<BackendError>? onFailure) =>
        Ask(server => server.Execute(apiName, apiParameters), _ => onSuccess?.Invoke(), onFailure);

    public void ExecuteAPIMethod<T>(
        string apiName, string? apiParameters, bool logToStream, string responseParam, Callback<T>? onSuccess, Callback<BackendError>? onFailure) => Ask(
        server => server.Execute(apiName, apiParameters),
        result => Give(result[responseParam]?.ToString(), onSuccess, wrong => onFailure?.Invoke(new BackendError(0, $"{responseParam}: {wrong}"))),
        onFailure);

    public void ExecuteAPIMethod<T>(string apiName, string? apiParameters, bool logToStream, Callback<T>? onSuccess, Callback<BackendError>? onFailure) =>
        ExecuteAPIMethod(apiName, apiParameters, logToStream, ResultParam, onSuccess, onFailure);

    public void GetServerTime() => ExecuteAPIMethod<long>(
        "GetTimeStamp", null, logToStream: false, "result", time => ServerTimeStamp = time, static error => Stage.Log.Warn($"the service has no time: {error.Message}"));

    public string JsonSerialize(object objectForSerialize) => JsonSerializer.Serialize(objectForSerialize);

    public T? JsonDeserialize<T>(string jsonContent) => JsonSerializer.Deserialize<T>(jsonContent);

    /// <summary>Gives a text as what the caller wants it to be.</summary>
    private void Give<T>(string? text, Callback<T>? then, Callback<string> otherwise)
    {
        object? value = null;
        string wrong = "there is none";
        try
        {
            value = text is null or T ? text : JsonDeserialize<T>(text);
        }
        catch (JsonException error)
        {
            wrong = error.Message;
        }
        if (value is T given)
            then?.Invoke(given);
        else
            otherwise(wrong);
    }

    /// <summary>There is no such service yet: the server to play with answers in its place.</summary>
    private static void Ask<T>(Func<PlayServer, T?> question, Callback<T> then, Callback<BackendError>? otherwise) where T : class => Manager.Ask<T?>(
        answer => Stage.Services.Answer(OutsideService.Backend, isThere => answer(isThere ? question(ServerLine.PlayServer) : null)),
        answer =>
        {
            if (answer != null)
                then(answer);
            else
                otherwise?.Invoke(_noAnswer);
        },
        null, Timeout);
}
