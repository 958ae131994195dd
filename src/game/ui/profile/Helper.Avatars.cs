using Brenvik.Server;

namespace Tesmer;

// The pictures of players: the game's own by their numbers, others from the social network, kept in memory and as files.
public static partial class Helper
{
    private const string AvatarFileFormat = Configs.ROOT_LINK_AVATAR + "/" + Configs.OTHER_AVATAR;

    /// <summary>Shorter texts are numbers of the game's own pictures.</summary>
    private const int ShortestPictureId = 3;

    /// <summary>Pixels of a side. The network is asked for pictures of an eighth; others may send anything.</summary>
    private const int LargestPicture = 1024;

    /// <summary>Seconds.</summary>
    private const float PictureTimeout = 30;

    private static readonly Dictionary<string, Sprite> _userAvatars = [];
    private static Sprite? _avatarFB;

    /// <summary>A player's picture. While one has to be fetched, it is the one for players without a picture.</summary>
    /// <param name="callback">Given the id and the picture, if one comes later.</param>
    /// <param name="isMine">The player's own: it may lie in a file.</param>
    public static Sprite GetAvatarUser(string idAvatar, Callback<string, Sprite>? callback, bool isMine)
    {
        Sprite instead = Stage.Pictures.Get("characters/avatar-default");
        if (idAvatar.Length < ShortestPictureId)
            return UIFactory.GetAvatar(idAvatar.ToInt(0));
        if (_userAvatars.TryGetValue(idAvatar, out Sprite? known))
            return known;
        if (!IsPictureId(idAvatar))
            return instead;
        if (isMine && LoadSprite(string.Format(AvatarFileFormat, idAvatar)) is { } own)
            return _userAvatars[idAvatar] = own;
        if (Addresses.Picture != "")
            Stage.Web.Send(
                new WebRequest("GET", string.Format(Addresses.Picture, idAvatar)) { Timeout = PictureTimeout }, answer => TakeAvatar(idAvatar, answer, callback));
        return instead;
    }

    /// <summary>The same straight onto an image, now and when the picture comes.</summary>
    public static void GetAvatarUser(string idAvatar, Image image) => image.Sprite = GetAvatarUser(idAvatar, (_, avatar) =>
    {
        if (image.Exists())
            image.Sprite = avatar;
    }, isMine: false);

    /// <summary>Forgets the player's own picture from the social network: they left it.</summary>
    public static void RemoveCatcheFBAvatar()
    {
        if (!GamePrefs.FirstTimeGetAvatar)
            return;
        if (IsPictureId(GamePrefs.FacebookID))
            Stage.PlayerFolder.Delete(string.Format(AvatarFileFormat, GamePrefs.FacebookID));
        (GamePrefs.FirstTimeGetAvatar, GamePrefs.AvatarID, _avatarFB) = (false, -1, null);
    }

    /// <summary>The player's own picture: read once from the file, whatever the path is later.</summary>
    public static Sprite? LoadSprite(string path)
    {
        if (_avatarFB == null && path != "" && Stage.PlayerFolder.Read(path) is { } file && Texture.FromFile(path, file, LargestPicture) is { } texture)
            _avatarFB = CreateAvatar(texture);
        return _avatarFB;
    }

    /// <summary>Ids come from other players' records and go into addresses and file names: nothing else may slip in with them.</summary>
    internal static bool IsPictureId(string id) => id.Length >= ShortestPictureId && id.IsId();

    internal static void TakeAvatar(string idAvatar, WebAnswer answer, Callback<string, Sprite>? callback)
    {
        if (answer.Success)
            TakeAvatar(idAvatar, answer.Body, callback);
    }

    /// <summary>Unpacks a picture while the game goes on, and keeps it.</summary>
    /// <param name="picture">As a file.</param>
    /// <param name="callback">Is not called when it can't be read.</param>
    internal static void TakeAvatar(string idAvatar, byte[] picture, Callback<string, Sprite>? callback)
    {
        if (!IsPictureId(idAvatar))
            return;
        Stage.Services.Work(
            () => Texture.FromFile(idAvatar, picture, LargestPicture) is { } texture ? (texture, texture.ToPng()) : default,
            ((Texture? Texture, byte[] File) read) =>
            {
                if (read.Texture == null)
                    return;
                Sprite avatar = CreateAvatar(read.Texture);
                _userAvatars.TryAdd(idAvatar, avatar);
                callback?.Invoke(idAvatar, avatar);
                Stage.PlayerFolder.WriteLater(string.Format(AvatarFileFormat, idAvatar), () => read.File);
            });
    }

    private static void ForgetAvatars()
    {
        _avatarFB = null;
        _userAvatars.Clear();
    }
}
