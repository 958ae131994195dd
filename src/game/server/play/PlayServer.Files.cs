using System.Text.Json.Nodes;
using Calvenor.Backend;
using Calvenor.Remote;

namespace Brenvik.Server;

// Files of players. What is sent to an address becomes the player's file when its upload is finalized: half of one never does.
internal sealed partial class PlayServer
{
    /// <summary>A player's files, each with the address of its content.</summary>
    public List<RemoteFile> GetFiles(string playerID)
    {
        lock (_lock)
            return [.. Part(Part("files"), playerID).Select(file => new RemoteFile(file.Key, WriteAddress(playerID, file.Key)))];
    }

    /// <summary>Answers the address to which the content of a file has to be sent.</summary>
    public RemoteResponse<RemoteFile, BackendError> InitiateUpload(string playerID, string name)
    {
        lock (_lock)
        {
            JsonObject uploads = Part(Part("uploads"), playerID);
            if (uploads.ContainsKey(name))
                return new(null, new BackendError(BackendService.FileIsLocked, $"an upload of '{name}' is under way"));
            Set(uploads, name, null);
            return new(new RemoteFile(name, WriteAddress(playerID, name)));
        }
    }

    /// <summary>Makes what was sent the player's file, and answers its name; none when nothing was sent.</summary>
    public string? FinalizeUpload(string playerID, string name)
    {
        lock (_lock)
        {
            JsonObject uploads = Part(Part("uploads"), playerID);
            if (uploads[name] is not { } content)
                return null;
            Set(Part(Part("files"), playerID), name, content);
            Remove(uploads, [name]);
            return name;
        }
    }

    public string AbortUpload(string playerID, string name)
    {
        lock (_lock)
            Remove(Part(Part("uploads"), playerID), [name]);
        return name;
    }

    /// <summary>The content at an address; none when there is none.</summary>
    public byte[]? Download(string address)
    {
        lock (_lock)
            return Find("files", address) is ({ } files, { } name) && files[name] is { } content ? Convert.FromBase64String(content.ToString()) : null;
    }

    /// <summary>Takes the content of a file whose upload is initiated, and answers it; none for any other address.</summary>
    public byte[]? Upload(string address, byte[] content)
    {
        lock (_lock)
        {
            if (Find("uploads", address) is not ({ } uploads, { } name) || !uploads.ContainsKey(name))
                return null;
            Set(uploads, name, Convert.ToBase64String(content));
            return content;
        }
    }

    private static string WriteAddress(string playerID, string name) => $"/files/{playerID}/{Uri.EscapeDataString(name)}";

    private (JsonObject? Files, string? Name) Find(string part, string address) =>
        address.Split('/') is ["", "files", string playerID, string name] ? (Part(Part(part), playerID), Uri.UnescapeDataString(name)) : default;
}
