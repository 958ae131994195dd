/*
 * Reads and writes the texts kept of the signed-in player, and reads those meant for everybody,
 * with callbacks or as tasks. Questions about the player go through AskAsPlayer, which signs them
 * in when Ids holds no entity id yet and then starts over; questions for everybody go straight to
 * Ask. Give turns a text into the wanted type. The tasks wrap the callback methods through Await,
 * so a reported failure ends as default and not as an exception.
 */
using Brenvik.Server;
using Tesmer;

namespace Calvenor.Backend;

// What the service keeps of players, and what it has for everybody.
public sealed partial class BackendService
{
    public void GetPlayerRemoteData<T>(string dataKey, Callback<T> onSuccess, Callback? onDataKeyNotExist, Callback<string> onFailure) => AskAsPlayer(
        (server, player) => server.GetObject(player, dataKey),
        text =>
        {
            // An empty text means that nothing is kept under the key, which is no failure. A null
            // answer never gets here: Ask has sent it to onFailure.
            if (text == "")
                onDataKeyNotExist?.Invoke();
            else
                Give(text, onSuccess, onFailure);
        },
        onFailure);

    public void SetPlayerRemoteData(string dataKey, object objectData, Callback? onSuccess, Callback<string>? onFailure) =>
        SetPlayerRemoteData(new Dictionary<string, object> { [dataKey] = objectData }, onSuccess, onFailure);

    public void SetPlayerRemoteData(IReadOnlyDictionary<string, object> datas, Callback? onSuccess, Callback<string>? onFailure) => AskAsPlayer(
        (server, player) =>
        {
            // A string is kept as it is and other values as JSON, so the number 5 and the text "5"
            // are both kept as 5.
            foreach ((string name, object value) in datas)
                server.SetObject(player, name, value as string ?? JsonSerialize(value));
            // Ask takes null for silence, so the id only serves as an answer that isn't null.
            return player;
        },
        _ => onSuccess?.Invoke(), onFailure);

    public void GetRemoteConfigData<T>(string dataKey, Callback<T> onSuccess, Callback<string> onFailure) =>
        Ask(server => server.GetTitleData(dataKey), text => Give(text, onSuccess, onFailure), error => onFailure(error.Message));

    // The same as tasks

    public Task<T?> GetPlayerRemoteDataAsync<T>(string dataKey) =>
        Await<T>((then, otherwise) => GetPlayerRemoteData(dataKey, then, otherwise, _ => otherwise()));

    public Task SetPlayerRemoteDataAsync(string dataKey, object objectData) =>
        SetPlayerRemoteDataAsync(new Dictionary<string, object> { [dataKey] = objectData });

    public Task SetPlayerRemoteDataAsync(IReadOnlyDictionary<string, object> datas) =>
        Await<bool>((then, otherwise) => SetPlayerRemoteData(datas, () => then(true), _ => otherwise()));

    public Task<T?> GetRemoteConfigDataAsync<T>(string dataKey) => Await<T>((then, otherwise) => GetRemoteConfigData(dataKey, then, _ => otherwise()));

    private static Task<T?> Await<T>(Action<Callback<T>, Callback> start)
    {
        var task = new TaskCompletionSource<T?>();
        // SetResult throws the second time, so start must call one of the two, once. With T as
        // int, a missing key and a kept 0 both give 0.
        start(answer => task.SetResult(answer), () => task.SetResult(default));
        return task.Task;
    }

    /// <summary>Asks for something of the player, who is signed in first.</summary>
    private static void AskAsPlayer<T>(Func<PlayServer, string, T?> question, Callback<T> then, Callback<string>? otherwise) where T : class
    {
        if (Ids.BackendEntityID is { } player)
            Ask(server => question(server, player), then, error => otherwise?.Invoke(error.Message));
        else
            Login(_ =>
            {
                // Without this check a failed sign-in would lead to the next one without end.
                if (Ids.BackendEntityID != null)
                    AskAsPlayer(question, then, otherwise);
                else
                    otherwise?.Invoke(_noAnswer.Message);
            });
    }
}
