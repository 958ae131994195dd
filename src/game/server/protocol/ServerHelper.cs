using Calvenor.Data;
using Calvenor.NetworkManager;
using Calvenor.Utils;
using Quillmoor.Model.User;
using Quillmoor.Model.User.Enum;
using Quillmoor.Request.User;

namespace Tesmer.Server;

/// <summary>
/// The player as the business server knows them. The game tells it every star; it signs nobody in there, so what else is told stays in memory.
/// </summary>
public static class ServerHelper
{
    private const string UserIDKey = "User_Unique_Id";

    private static readonly Dictionary<int, int> _stars = [];
    private static string? _country;

    static ServerHelper() => Stage.Closed += () =>
    {
        (LoggedIn, _country, UserName, UserAvatarId, UserAvatarBorderId, MaxLevel) = (false, null, "", "", 0, 0);
        _stars.Clear();
    };

    public static bool LoggedIn { get; private set; }

    /// <summary>Empty before the player has signed in, on this machine.</summary>
    public static string UserID { get => Saver?.Load<string>(UserIDKey) ?? ""; internal set => Saver?.Save(UserIDKey, value); }

    public static string UserName { get; set; } = "";

    public static string UserAvatarId { get; set; } = "";

    public static int UserAvatarBorderId { get; set; }

    public static int MaxLevel { get; private set; }

    /// <summary>Where the player was when that was first asked in this start.</summary>
    public static string Country => _country ??= Cached.Country;

    public static void UpdateStar(int level, int star) => UpdateStars(new Dictionary<int, int> { [level] = star }, level);

    /// <param name="stars">By their levels.</param>
    public static void UpdateStars(Dictionary<int, int> stars, int maxLevel)
    {
        foreach ((int level, int star) in stars)
            _stars[level] = star;
        MaxLevel = Math.Max(MaxLevel, GamePrefs.Initialized ? Math.Max(maxLevel, GamePrefs.MaxLevel) : maxLevel);
        NetworkManager.UserCountry = Country;
        ServiceLocator.SharedInstance.Resolve<IRankingManager>()?.UpdateStar(stars);
    }

    /// <summary>The stars of a level as they were last told; 0 when they never were.</summary>
    public static int GetStar(int level) => _stars.GetValueOrDefault(level);

    public static int GetTotalStars() => _stars.Values.Sum(static star => Math.Max(star, 0));

    private static ISaver? Saver => ServiceLocator.SharedInstance.Resolve<ISaver>();

    // What the server offers beyond that

    /// <summary>Tells whether the player is signed in: the game itself signs nobody in here.</summary>
    public static void Login(Callback<bool> callback) => callback(LoggedIn);

    public static void LoginWithFacebook(string id, Callback<bool> callback) => LoginWithUniqueId(UniqueCodeType.Facebook, id, callback);

    public static void LoginWithGGPlay(string id, Callback<bool> callback) => LoginWithUniqueId(UniqueCodeType.Google, id, callback);

    public static void LoginWithGC(string id, Callback<bool> callback) => LoginWithUniqueId(UniqueCodeType.Gamecenter, id, callback);

    /// <summary>Signs the player in by one of their accounts.</summary>
    /// <param name="callback">Hears once whether that worked.</param>
    public static void LoginWithUniqueId(UniqueCodeType codeType, string code, Callback<bool> callback)
    {
        if (LoggedIn)
        {
            callback(true);
            return;
        }
        Ask(new LoginAPIHandler().Send(new UserLoginRequestProto { UniqueCode = { [codeType.ToString()] = code } }), response =>
        {
            if (response?.ResponseData?.TryUnpack(out UserLoginResponseProto login) == true && login.UserData != null)
                Take(login.UserData);
            callback(LoggedIn);
        });
    }

    public static void LinkAccount(UniqueCodeType codeType, string code, Callback<bool> callback) => Ask(
        new LinkAccountAPIHandler().Send(new UserLinkAccountRequestProto { UniqueCode = { [codeType.ToString()] = code } }),
        response => callback(response != null));

    public static void UpdateUserData(DataType dataType, object value, Callback<bool> callback) => Ask(
        new UpdateUserDataAPIHandler().Send(new UpdateUserDataRequestResponseProto { DataType = dataType, DataValue = value.ToString() }),
        response => callback(response != null));

    /// <summary>Gives exactly one answer: none unless the server did what it was asked.</summary>
    private static void Ask(BaseAPIHandler handler, Callback<BaseResponsePack?> then) => handler
        .AddOnRequestSuccess(response => then(response))
        .AddOnRequestFailure((_, _) => then(null))
        .AddOnHttpRequestCallBack(answer =>
        {
            if (!answer.Success)
                then(null);
        });

    private static void Take(UserDataModelProto user)
    {
        (LoggedIn, UserID, UserName, UserAvatarId, UserAvatarBorderId) = (true, user.UserId, user.UserName, user.UserAvatarId, user.UserBorderId);
        MaxLevel = user.MaxLevel;
        _stars.Clear();
        foreach ((int level, int star) in user.Star)
            _stars[level] = star;
    }
}
