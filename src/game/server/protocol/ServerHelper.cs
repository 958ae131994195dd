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

    private static UserDataModelProto? _userData;
    private static string? _country;

    static ServerHelper() => Stage.Closed += static () => (LoggedIn, _userData, _country) = (false, null, null);

    public static bool LoggedIn { get; private set; }

    /// <summary>What the server knows of the player. Only their id is remembered from start to start.</summary>
    public static UserDataModelProto UserData
    {
        get => _userData ??= new UserDataModelProto { UserId = GetString(UserIDKey, "") };
        set
        {
            _userData = value;
            SetString(UserIDKey, value.UserId);
        }
    }

    /// <summary>Empty before the player has signed in, on this machine.</summary>
    public static string UserID => UserData.UserId;

    public static string UserName { get => UserData.UserName; set => UserData.UserName = value; }

    public static string UserAvatarId { get => UserData.UserAvatarId; set => UserData.UserAvatarId = value; }

    public static int UserAvatarBorderId { get => UserData.UserBorderId; set => UserData.UserBorderId = value; }

    public static int MaxLevel { get => UserData.MaxLevel; set => UserData.MaxLevel = value; }

    /// <summary>Where the player was when that was first asked in this start.</summary>
    public static string Country { get => _country ??= Cached.Country; set => _country = value; }

    public static void UpdateStar(int level, int star) => UpdateStars(new Dictionary<int, int> { [level] = star }, level);

    /// <param name="stars">By their levels.</param>
    public static void UpdateStars(Dictionary<int, int> stars, int maxLevel)
    {
        foreach ((int level, int star) in stars)
            UserData.Star[level] = star;
        MaxLevel = Math.Max(MaxLevel, GamePrefs.Initialized ? Math.Max(maxLevel, GamePrefs.MaxLevel) : maxLevel);
        NetworkManager.UserCountry = Country;
        ServiceLocator.SharedInstance.Resolve<IRankingManager>()?.UpdateStar(stars);
    }

    /// <summary>The stars of a level as they were last told; 0 when they never were.</summary>
    public static int GetStar(int level) => UserData.Star.TryGetValue(level, out int star) ? star : 0;

    public static int GetTotalStars() => UserData.Star.Values.Sum(static star => Math.Max(star, 0));

    /// <summary>A text that is kept for the clients of the server.</summary>
    public static string GetString(string key, string otherwise) => Saver?.Load<string>(key) ?? otherwise;

    public static void SetString(string key, string value) => Saver?.Save(key, value);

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
            if (response.Unpack<UserLoginResponseProto>()?.UserData is { } user)
                (LoggedIn, UserData) = (true, user);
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
}
