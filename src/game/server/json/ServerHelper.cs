using Tesmer;

namespace Brenvik.Server;

/// <summary>
/// Our server for players' data, rankings and reports, as the game uses it: it signs the player in, once a start, and knows who they are.
/// Nothing here keeps anybody waiting, and the game goes on without any of it.
/// </summary>
public static partial class ServerHelper
{
    private const string LastLoginKey = "lld";
    private const string DeviceToldKey = "sdi";

    private static IServer? _server;
    private static Callback? _awaited;
    private static bool _isInited;

    static ServerHelper() => Stage.Closed += static () =>
    {
        _server = null;
        _awaited = null;
        _isInited = false;
        UserID = "";
        _lastLogin = null;
        ForgetRankings();
    };

    private static LoginData? _lastLogin;

    /// <summary>Empty before the player has signed in.</summary>
    public static string UserID { get; set; } = "";

    /// <summary>How the player last signed in on this machine.</summary>
    public static LoginData? LastLoginData
    {
        get => _lastLogin;
        set => LocalPrefs.SetString(LastLoginKey, (_lastLogin = value)?.Serialize() ?? "");
    }

    public static string LastUserID => LastLoginData?.UserID ?? "";

    public static IServer Server => _server ??= new BrenvikServer();

    /// <summary>Signs the player in, unless they are. Who asks meanwhile waits for the same answer.</summary>
    /// <param name="callback">Hears when that is over, whatever came of it.</param>
    public static void Init(Callback callback)
    {
        if (UserID != "")
        {
            callback();
            return;
        }
        bool isUnderWay = _awaited != null;
        _awaited += callback;
        if (isUnderWay)
            return;
        if (!_isInited)
        {
            _isInited = true;
            RepostEventHelper.Init();
            InitRanking();
            _lastLogin = LoginData.Deserialize(LocalPrefs.GetString(LastLoginKey));
            InternetChecker.onConnectionChanged += static () =>
            {
                if (InternetChecker.HasConnection)
                    Init(Statics.DefaultCallback);
            };
        }
        LoginAgain();
    }

    /// <summary>Forgets who plays, until the next start.</summary>
    public static void LogOut() => UserID = "";

    // Ways to sign in that a player chooses

    public static void NewUser(Callback<string?, ErrorCode>? callback) =>
        Server.LoginWithDevice(Helper.DeviceInfo, (id, code) => OnLogin(LoginType.DeviceID, Helper.DeviceID, id, code, callback));

    public static void LoginWithFacebook(string facebookID, Callback<string?, ErrorCode>? callback) =>
        Server.LoginWithFacebook(facebookID, (id, code) => OnLogin(LoginType.FacebookID, facebookID, id, code, callback));

    public static void LoginWithUserID(string userID, Callback<string?, ErrorCode>? callback) =>
        Server.LoginWithUserID(userID, (id, code) => OnLogin(LoginType.UserID, userID, id, code, callback));

    private static void OnLogin(LoginType type, string loginID, string? userID, ErrorCode code, Callback<string?, ErrorCode>? callback)
    {
        if (userID != null && code.IsNone())
        {
            LastLoginData = new LoginData(type, loginID, userID);
            OnLoginSuccess(userID);
        }
        callback?.Invoke(userID, code);
    }

    // The way of each start: who played last, else who played last on this device, else whoever the server makes of it

    private static void LoginAgain()
    {
        if (!LastUserID.IsId())
            LoginWithDeviceUser();
        else
            Server.LoginWithUserID(LastUserID, (id, code) => GoOn(id, code, LoginWithDeviceUser));
    }

    private static void LoginWithDeviceUser() => Server.GetUserIDs(Helper.DeviceID, static (ids, _) =>
    {
        if (ids is not [.., string last])
            LoginWithDevice();
        else
            Server.LoginWithUserID(last, static (id, code) => GoOn(Note(id, code), code, LoginWithDevice));
    });

    private static void LoginWithDevice() =>
        Server.LoginWithDevice(Helper.DeviceInfo, static (id, code) => GoOn(Note(id, code), code, EndInit));

    private static string? Note(string? userID, ErrorCode code)
    {
        if (userID != null && code.IsNone())
            LastLoginData = new LoginData(LoginType.DeviceID, Helper.DeviceID, userID);
        return userID;
    }

    /// <summary>A player whom the server doesn't know tries the next way. Whatever else fails would fail there too.</summary>
    private static void GoOn(string? userID, ErrorCode code, Callback next)
    {
        if (code == ErrorCode.UserNotFound)
        {
            next();
            return;
        }
        if (userID != null && code.IsNone())
            OnLoginSuccess(userID);
        EndInit();
    }

    private static void EndInit()
    {
        Callback? awaited = _awaited;
        _awaited = null;
        awaited?.Invoke();
    }

    private static void OnLoginSuccess(string userID)
    {
        UserID = userID;
        RepostEventHelper.OnLoginSuccess(userID);
        if (!LocalPrefs.GetBool(DeviceToldKey))
            Server.SetDeviceValues(
                Helper.DeviceID,
                new Dictionary<string, string>
                {
                    ["UI"] = Helper.DeviceID, ["model"] = Stage.Device.Model, ["operatingSystem"] = Stage.Device.System,
                },
                static code =>
                {
                    if (code.IsNone())
                        LocalPrefs.SetBool(DeviceToldKey, true);
                });
        UserLocalData user = UserLocalData.Get(userID);
        // Who has a country keeps it when none is known today.
        if (Cached.Country == "" || Cached.Country == user.Country || user.Country != "" && !Cached.HasCountry)
            return;
        user.Country = Cached.Country;
        user.Save();
        Server.UpdateCountry(userID, user.Country, null);
    }
}
