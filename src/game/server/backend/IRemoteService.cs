using Tesmer;

namespace Calvenor.Remote;

/// <summary>Texts and files that a service keeps of each player, texts that it has for everybody, and its clock. Each question is answered once.</summary>
public interface IRemoteService
{
    /// <summary>The time of the service, in seconds; 0 before it was asked.</summary>
    long ServerTimeStamp { get; set; }

    void ReadFile(string fileName, Callback<byte[]> onSuccess, Callback<string> onFailure);

    void UpdateRemoteFile(string fileName, byte[] content, Callback<byte[]>? onSuccess, Callback<string>? onFailure);

    /// <summary>Answers what is kept of the player under a name.</summary>
    /// <typeparam name="T">string for the text as it is, else what the text is as JSON.</typeparam>
    void GetPlayerRemoteData<T>(string dataKey, Callback<T> onSuccess, Callback? onDataKeyNotExist, Callback<string> onFailure);

    void SetPlayerRemoteData(string dataKey, object objectData, Callback? onSuccess, Callback<string>? onFailure);

    void SetPlayerRemoteData(IReadOnlyDictionary<string, object> datas, Callback? onSuccess, Callback<string>? onFailure);

    /// <summary>Answers what there is for everybody under a name.</summary>
    /// <inheritdoc cref="GetPlayerRemoteData"/>
    void GetRemoteConfigData<T>(string dataKey, Callback<T> onSuccess, Callback<string> onFailure);

    /// <summary>Sets the clock by that of the service.</summary>
    void GetServerTime();

    /// <summary>Signs the player in, first where they play games, then here.</summary>
    /// <param name="callback">Hears their id; none when that failed.</param>
    void UserLogin(Callback<string?> callback);

    T? JsonDeserialize<T>(string jsonContent);

    string JsonSerialize(object objectForSerialize);
}
