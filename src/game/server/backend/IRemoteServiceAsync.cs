namespace Calvenor.Remote;

/// <summary>What <see cref="IRemoteService"/> offers, as tasks. They never fail: whatever can't be had is none.</summary>
public interface IRemoteServiceAsync
{
    Task<byte[]?> ReadFileAsync(string fileName);

    Task<byte[]?> UpdateRemoteFileAsync(string fileName, byte[] content);

    Task<T?> GetPlayerRemoteDataAsync<T>(string dataKey);

    Task SetPlayerRemoteDataAsync(string dataKey, object objectData);

    Task SetPlayerRemoteDataAsync(IReadOnlyDictionary<string, object> datas);

    Task<T?> GetRemoteConfigDataAsync<T>(string dataKey);
}
