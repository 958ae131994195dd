namespace Tesmer;

// Players and the people of the town.
public static partial class UIFactory
{
    /// <summary>The player's name, for a list of several people: who hasn't chosen one yet is told which place is theirs.</summary>
    public static string MyName => GamePrefs.UserName is { Length: > 0 } name ? name : TextManager.GetText(TextID.Text_You);

    /// <summary>The player's picture. One that they don't own any more is taken off.</summary>
    public static Sprite MyAvatar
    {
        get
        {
            int id = GamePrefs.AvatarID;
            bool isOwned = id < 0 ? GamePrefs.FirstTimeGetAvatar : GamePrefs.IsBoughtAvatar(id);
            if (!isOwned && id != 0)
                GamePrefs.AvatarID = id = 0;
            return GetAvatar(id);
        }
    }

    /// <summary>The frame around the player's picture. Those of a season pass go with the season.</summary>
    public static Sprite MyAvatarBorder
    {
        get
        {
            int id = GamePrefs.AvatarBorderID;
            int valid = (UserAvatarBorderType)id switch
            {
                UserAvatarBorderType.Silver => GamePrefs.HasSilverBorder ? id : GamePrefs.PreviewAvatarBorderID,
                UserAvatarBorderType.Golden => GamePrefs.HasGoldenBorder ? id : GamePrefs.PreviewAvatarBorderID,
                _ => GamePrefs.IsBoughtAvatarBorder(id) ? id : 0,
            };
            if (valid != id)
                GamePrefs.AvatarBorderID = valid;
            return GetAvatarBorder(valid);
        }
    }

    /// <summary>The colour of the player's name. Those of a season pass go with the season, too.</summary>
    public static UserNameType MyNameType => SpecialEventManager.DuringEvent ? GamePrefs.UserNameType : UserNameType.Default;

    /// <param name="index">A <see cref="UserAvatarType"/>; less than 0 for the picture of the linked account.</param>
    public static Sprite GetAvatar(int index) => index < 0 ? Service.SetUserAvatar() : Find(nameof(UserAvatarType), index);

    /// <param name="index">A <see cref="UserAvatarBorderType"/>.</param>
    public static Sprite GetAvatarBorder(int index) => Find(nameof(UserAvatarBorderType), index);

    public static int OtherAvatarCount => PictureList.Get("OtherAvatar").Count;

    /// <summary>A face for a player whom the game made up.</summary>
    public static Sprite GetOtherAvatar(int index) => Find("OtherAvatar", index % OtherAvatarCount);

    /// <summary>Who asks the player for a goal.</summary>
    public static CharacterType GetCharacterType(TargetType type) => type switch
    {
        TargetType.HelpAmbulance => CharacterType.nurse,
        TargetType.HelpHelicopter or TargetType.HelpSpaceship => CharacterType.pilot,
        TargetType.RepairWreck => CharacterType.mechanic,
        _ => CharacterType.policer,
    };

    /// <summary>The portrait of who asks for a goal.</summary>
    public static Sprite GetCharacter(TargetType type) => Stage.Pictures.Get($"characters/portrait-{GetCharacterType(type).ToFigure()}");

    /// <summary>A sign of what somebody feels, beside their face.</summary>
    public static Sprite GetEmotionExtra(int index) => Find("Mood", index);
}
