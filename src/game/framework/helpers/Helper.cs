namespace Tesmer;

/// <summary>Small services that belong to nobody: the device, players' names and pictures, chance, lists and curves.</summary>
public static partial class Helper
{
    /// <summary>Diagonal in inches from which on a screen is a tablet's.</summary>
    private const float TabletDiagonal = 6.5f;

    private static bool? _isTablet;

    static Helper() => Stage.Closed += () =>
    {
        _isTablet = null;
        ForgetAvatars();
    };

    /// <summary>Tells this installation from others. It belongs into no log.</summary>
    public static string DeviceID => Stage.Device.Id;

    public static DeviceInfo DeviceInfo => new(DeviceID, Stage.Device.Platform);

    /// <summary>Decides once whether the screen is a tablet's; later changes of the window don't count.</summary>
    public static void LazyInit() => _isTablet ??= new Vector2(Stage.Screen.Width, Stage.Screen.Height).Length() / Stage.Screen.Dpi > TabletDiagonal;

    public static bool IsTablet()
    {
        LazyInit();
        return _isTablet!.Value;
    }

    /// <summary>Whether the caller may touch the stage: other threads hand their work to <see cref="Manager"/>.</summary>
    public static bool IsMainThread() => Manager.Instance.IsMainThread;

    /// <summary>Always true: the game lets the player try, and tells when that fails. Who must know asks <see cref="CheckInternetConnection"/>.</summary>
    public static bool IsOnline() => true;

    /// <summary>Looks for a connection and tells whether there is one.</summary>
    public static void CheckInternetConnection(Callback<bool> callback, int timeout = 0) => InternetChecker.Probe(callback, timeout);

    public static void QuitApp() => Stage.AskToQuit();

    public static StageObject CreateStageObject(string name, Transform? parent) => new(name, parent);
}
