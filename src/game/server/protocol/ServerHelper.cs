using Calvenor.NetworkManager;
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
    public static string UserID { get => LocalPrefs.GetString(UserIDKey); internal set => LocalPrefs.SetString(UserIDKey, value); }

    public static string UserName { get; set; } = "";

    public static string UserAvatarId { get; set; } = "";

    public static int UserAvatarBorderId { get; set; }

    public static int MaxLevel { get; private set; }

    public static IReadOnlyDictionary<int, int> Stars => _stars;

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
        RankingManager.UpdateStar(stars);
    }

    // What the server offers beyond that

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
