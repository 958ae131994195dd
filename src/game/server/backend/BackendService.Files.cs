using Calvenor.Remote;
using Tesmer;

namespace Calvenor.Backend;

// Files go their own way: the service only tells their addresses. One that is sent counts when the service has heard that it is whole.
public sealed partial class BackendService
{
    /// <summary>Another upload of the file was begun and never ended.</summary>
    internal const int FileIsLocked = 1350;

    public void ReadFile(string fileName, Callback<byte[]> onSuccess, Callback<string> onFailure) => AskAsPlayer(
        static (server, player) => server.GetFiles(player),
        files =>
        {
            if (files.Find(file => file.Name == fileName) is { } file)
                Ask(server => server.Download(file.Address), onSuccess, error => onFailure(error.Message));
            else
                onFailure($"there is no file '{fileName}'");
        },
        onFailure);

    public void UpdateRemoteFile(string fileName, byte[] content, Callback<byte[]>? onSuccess, Callback<string>? onFailure) => AskAsPlayer(
        (server, player) => server.InitiateUpload(player, fileName),
        answer =>
        {
            if (answer.Result != null)
            {
                Send(answer.Result, content, onSuccess, onFailure);
                return;
            }
            // The next attempt finds the way free.
            if (answer.Error!.Code == FileIsLocked)
                AskAsPlayer((server, player) => server.AbortUpload(player, fileName), static _ => { }, null);
            onFailure?.Invoke(answer.Error.Message);
        },
        onFailure);

    public Task<byte[]?> ReadFileAsync(string fileName) => Await<byte[]>((then, otherwise) => ReadFile(fileName, then, _ => otherwise()));

    public Task<byte[]?> UpdateRemoteFileAsync(string fileName, byte[] content) =>
        Await<byte[]>((then, otherwise) => UpdateRemoteFile(fileName, content, then, _ => otherwise()));

    private static void Send(RemoteFile file, byte[] content, Callback<byte[]>? onSuccess, Callback<string>? onFailure) => Ask(
        server => server.Upload(file.Address, content),
        answer => AskAsPlayer((server, player) => server.FinalizeUpload(player, file.Name), _ => onSuccess?.Invoke(answer), onFailure),
        error => onFailure?.Invoke(error.Message));
}
