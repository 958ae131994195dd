using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace TootleTown.Engine;

/// <summary>The machine, and what its system does for the player. Without a window nothing leaves the program.</summary>
public class Device
{
    private const string IdKey = "device id";

    private static readonly string[] _safeSchemes = [Uri.UriSchemeHttps, Uri.UriSchemeMailto];

    internal Device()
    {
    }

    /// <summary>Tells this installation from others: made by chance, once. It belongs into no log.</summary>
    public string Id
    {
        get
        {
            if (!Stage.Preferences.Has(IdKey))
                Stage.Preferences.Set(IdKey, Guid.NewGuid().ToString("N"));
            return Stage.Preferences.GetText(IdKey);
        }
    }

    /// <summary>Tells the player's folder on this machine from all others, also from a copy of it elsewhere. It doesn't say where that is.</summary>
    public virtual string Place => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Id + Environment.MachineName + Stage.PlayerFolder.Root)))[..8];

    /// <summary>The kind of machine. Its own name is the player's business.</summary>
    public string Model { get; } = $"Desktop {RuntimeInformation.OSArchitecture}";

    /// <summary>The system with its version, as it calls itself.</summary>
    public string System { get; } = RuntimeInformation.OSDescription;

    public Platform Platform { get; } =
        OperatingSystem.IsWindows() ? Platform.Windows : OperatingSystem.IsMacOS() ? Platform.MacOS : Platform.Linux;

    public string AppVersion { get; } = typeof(Device).Assembly.GetName().Version!.ToString(3);

    /// <summary>The language that the player has chosen for the system: "de", or with a country "pt-BR".</summary>
    public virtual string Language { get; set; } = "en";

    /// <summary>What lies in the clipboard, as text.</summary>
    public virtual string Clipboard { get; set; } = "";

    /// <summary>Opens a web page or a letter to write, in the player's own program for it.</summary>
    /// <returns>False when that is impossible, or the address is of another kind: it could start anything.</returns>
    public bool OpenAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out Uri? place) && _safeSchemes.Contains(place.Scheme))
            return Open(place);
        Stage.Log.Warn($"'{address}' is not opened: it is neither a web page nor a mail address");
        return false;
    }

    /// <summary>Opens a file or a folder in the player's own program for it. It must belong to the game: a program would be started.</summary>
    /// <returns>False when it is missing or that is impossible.</returns>
    public bool OpenFile(string path) => Path.Exists(path) && Open(new Uri(Path.GetFullPath(path)));

    protected virtual bool Open(Uri place) => true;
}
