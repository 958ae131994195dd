namespace Tesmer;

// Who the player is, and how the game is set.
public static partial class GamePrefs
{
    private const string EmailsKey = "q3";

    public static string UserName
    {
        get => Get(Data.UserName);
        set
        {
            if (value == UserName)
                return;
            Set(Data.UserName, value);
            Messenger.Broadcast(EventID.ChangeUserName, value);
        }
    }

    public static UserNameType UserNameType { get => (UserNameType)Get(Data.UserNameType); set => Set(Data.UserNameType, (int)value); }

    /// <summary>The player has chosen a name.</summary>
    public static bool IsNameChanged { get => Get(GameFlags.ChangeNameFirsTime); set => Set(GameFlags.ChangeNameFirsTime, value); }

    /// <summary>The last address that the player gave us; empty without one.</summary>
    public static string LastEmail => JsonHelper.SplitItems(UserData?.Get<string>(EmailsKey), JsonHelper.ItemSeparator).LastOrDefault("");

    /// <summary>Keeps an address that the player gave, if it is a new one. Only the account's data has a place for them.</summary>
    public static void TryAppendEmail(string email)
    {
        if (email.Length > 0 && UserData is { } userData)
            userData.Set(EmailsKey, Add(userData.Get<string>(EmailsKey), email));
    }

    // The picture and its frame

    /// <summary>A <see cref="UserAvatarType"/>; negative for the picture of the linked account.</summary>
    public static int AvatarID { get => Get(Data.AvatarID); set => Set(Data.AvatarID, value); }

    /// <summary>The picture as servers name it.</summary>
    public static string UserAvatarStringID => AvatarID < 0 ? FacebookID : AvatarID.ToText();

    /// <summary>A <see cref="UserAvatarBorderType"/>. The last one that belongs to no season comes back when the season ends.</summary>
    public static int AvatarBorderID
    {
        get => Get(Data.AvatarBorderID);
        set
        {
            Set(Data.AvatarBorderID, value);
            if ((UserAvatarBorderType)value is not (UserAvatarBorderType.Silver or UserAvatarBorderType.Golden))
                PreviewAvatarBorderID = value;
        }
    }

    public static int PreviewAvatarBorderID { get => Get(Data.PreviewAvatarBorderID); set => Set(Data.PreviewAvatarBorderID, value); }

    public static bool HasSilverBorder => BoughtSeasonSilver && SpecialEventManager.DuringEvent;

    public static bool HasGoldenBorder => BoughtSeasonGold && SpecialEventManager.DuringEvent;

    public static bool HasNewAvatar => Get(Data.NewAvatar) != 0;

    public static bool HasNewAvatarBorder => Get(Data.NewAvatarBorder) != 0;

    public static bool IsBoughtAvatar(int index) => GetBit(Data.BoughtAvatar, index);

    public static bool IsNewAvatar(int index) => GetBit(Data.NewAvatar, index);

    public static bool IsBoughtAvatarBorder(int index) => GetBit(Data.BoughtAvatarBorder, index);

    public static bool IsNewAvatarBorder(int index) => GetBit(Data.NewAvatarBorder, index);

    public static void SetNewAvatar(int index, bool isNew = true) => SetBit(Data.NewAvatar, index, isNew);

    public static void SetNewAvatarBorder(int index, bool isNew = true) => SetBit(Data.NewAvatarBorder, index, isNew);

    /// <summary>What is bought is new.</summary>
    public static void SetBoughtAvatar(UserAvatarType type, bool isBought = true)
    {
        SetBit(Data.BoughtAvatar, (int)type, isBought);
        if (isBought)
            SetNewAvatar((int)type);
    }

    /// <inheritdoc cref="SetBoughtAvatar"/>
    public static void SetBoughtAvatarBorder(UserAvatarBorderType type, bool isBought = true)
    {
        SetBit(Data.BoughtAvatarBorder, (int)type, isBought);
        if (isBought)
            SetNewAvatarBorder((int)type);
    }

    /// <summary>For tests of the game by its makers. Only the record of this machine has them.</summary>
    public static void UnlockAllAvatar() => Data.BoughtAvatar.Value = (1 << (int)UserAvatarType.Limit) - 1;

    /// <summary>The same with the frames, but for those of the season pass.</summary>
    public static void UnlockAllAvatarBorder()
    {
        Data.BoughtAvatarBorder.Value = (1 << (int)UserAvatarBorderType.Limit) - 1;
        SetBoughtAvatarBorder(UserAvatarBorderType.Silver, false);
        SetBoughtAvatarBorder(UserAvatarBorderType.Golden, false);
    }

    // The linked account

    public static string FacebookID { get => Get(Data.FacebookID); set => Set(Data.FacebookID, value); }

    public static string FacebookName { get => Get(Data.FacebookName); set => Set(Data.FacebookName, value); }

    public static bool IsLoginFB { get => Get(GameFlags.LoginFB); set => Set(GameFlags.LoginFB, value); }

    /// <summary>The picture of the linked account was fetched.</summary>
    public static bool FirstTimeGetAvatar { get => Get(GameLocalFlags.FirstTimeGetAvatar); set => Set(GameLocalFlags.FirstTimeGetAvatar, value); }

    /// <summary>The player's number on the server that has taken the profile over.</summary>
    public static string NewUserID { get => Get(Data.NewUserID); set => Set(Data.NewUserID, value); }

    /// <summary>Hands the profile over to a server that doesn't know the player yet, once for each record.</summary>
    public static void UpdateUserData()
    {
        if (NewUserID != "" || Server.ServerHelper.UserID == "")
            return;
        NewUserID = Server.ServerHelper.UserID;
        if (MaxLevel < 2)
            return;
        if (Server.ServerHelper.UserName == "")
            Server.ServerHelper.UserName = UserName;
        if (Server.ServerHelper.UserAvatarId == "")
            Server.ServerHelper.UserAvatarId = UserAvatarStringID;
        if (Server.ServerHelper.UserAvatarBorderId < 1)
            Server.ServerHelper.UserAvatarBorderId = AvatarBorderID;
        Server.ServerHelper.UpdateStars(Data.GetLevelStars(), MaxLevel);
    }

    // Settings

    public static bool SoundEnabled { get => Get(GameLocalFlags.SoundEnabled); set => Set(GameLocalFlags.SoundEnabled, value); }

    public static bool MusicEnabled { get => Get(GameLocalFlags.MusicEnabled); set => Set(GameLocalFlags.MusicEnabled, value); }

    public static bool RatedUs { get => Get(GameFlags.RatedUs); set => Set(GameFlags.RatedUs, value); }
}
