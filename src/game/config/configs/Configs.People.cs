namespace Tesmer;

// Who talks, who plays along, and their pictures.
public sealed partial class Configs
{
    /// <summary>The folder of players' pictures, in the player's own.</summary>
    public const string ROOT_LINK_AVATAR = "AvatarUser";

    /// <summary>The player's own picture.</summary>
    public const string LINK_AVATAR = "Avatar.png";

    /// <summary>Those of others, by their ids.</summary>
    public const string OTHER_AVATAR = "{0}.png";

    /// <summary>How those who talk move, by their emotion.</summary>
    public static readonly string[] CHARACTER_ANIMATION_NAMES = ["Character_Normal_01", "Character_Happy_01", "Character_Sad_01", "Character_Win_01"];

    private static readonly Lazy<string[]> _rankingNames = new(() => [.. Helper.UserNames["Ranking"].DefaultIfEmpty(Helper.DefaultName)]);
    private static readonly Lazy<List<TableRow>> _characters = new(() => Assets.Table("texts/characters.tsv", static row => row));

    /// <summary>The names of those who talk, by their numbers in talks, in the player's language.</summary>
    public static string[] NAME_CHARACTER => [.. _characters.Value.Select(row => row[TextManager.CurrentLanguage.ToString()])];

    /// <summary>Opponents that the game makes up for rankings with too few players.</summary>
    public static string[] name_ranking => _rankingNames.Value;
}
