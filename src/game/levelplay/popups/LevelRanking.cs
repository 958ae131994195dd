/*
 * Fills a ranking board with the player and the rivals of one level. Show keeps the level and
 * draws its places. From OnCreate until OnGone two account events are heard, and each draws the
 * same level again through ShowPlaces, so a new name or picture appears without another Show.
 * ShowPlace writes every part of a row anew, because the player may stand in another row than
 * before.
 */
namespace Tesmer;

/// <inheritdoc cref="ILevelRanking"/>
public sealed class LevelRanking : BasePopup, ILevelRanking
{
    /// <summary>Of the letters on the light ground below the player, as the table has them.</summary>
    private (Color Name, Color Score)? _own;

    private int _level;

    public void Show(int level)
    {
        _level = level;
        Object.SetActive(true);
        View.Image("panel").Sprite = Stage.Pictures.Get(LevelConfig.IsHardLevel(level) ? "ui/inset-board-hard" : "ui/inset-board");
        ShowPlaces();
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>Whoever signs in to the social network may get another name and picture.</summary>
    protected override void OnCreate()
    {
        Messenger.AddListener<string>(EventID.ChangeUserName, OnNameChanged);
        Messenger.AddListener<bool>(EventID.LoadAvatarUser, OnAvatarChanged);
    }

    protected override void OnGone()
    {
        Messenger.RemoveListener<string>(EventID.ChangeUserName, OnNameChanged);
        Messenger.RemoveListener<bool>(EventID.LoadAvatarUser, OnAvatarChanged);
    }

    private void OnNameChanged(string name) => ShowPlaces();

    private void OnAvatarChanged(bool isFromAccount) => ShowPlaces();

    private void ShowPlaces()
    {
        OtherScore[] group = LevelRivals.Get(_level);
        // Rows count from 1, so group[0] goes to "place 1"; the layout needs a row for each entry
        // in the group.
        for (int i = 0; i < group.Length; i++)
            ShowPlace($"place {(i + 1).ToText()}", group[i]);
    }

    /// <summary>
    /// The first row drawn gives the player's letter colours before anything overwrites them. Later
    /// calls use the kept pair, since by then a label may already be white.
    /// </summary>
    private void ShowPlace(string place, OtherScore entry)
    {
        (Color Name, Color Score) own = _own ??= (View.Label($"{place}, name").Color, View.Label($"{place}, score").Color);
        View.Image(place).Color = entry.IsPlayer ? Color.White : Color.Clear;
        Image portrait = View.Image($"{place}, portrait");
        portrait.Sprite = entry.IsPlayer ? UIFactory.MyAvatar : UIFactory.GetOtherAvatar(entry.IdAvatar);
        portrait.Object.GetOrAdd<PingPongZoom>().Enabled = entry.IsPlayer;
        // A row must not keep a size left over from an earlier drawing, so the portrait starts
        // again from 1.
        portrait.Transform.SetScale(1);
        View.Image($"{place}, border").Sprite = entry.IsPlayer ? UIFactory.MyAvatarBorder : UIFactory.GetAvatarBorder(0);
        // The index wraps round the table: with 50 names, IdName 53 takes names[3]. The table must
        // not be empty, and IdName not negative.
        string[] names = Configs.name_ranking;
        View[$"{place}, name"].GetOrAdd<UserNameStyle>().SetText(
            entry.IsPlayer ? UIFactory.MyName : names[entry.IdName % names.Length], entry.IsPlayer ? UIFactory.MyNameType : UserNameType.Default);
        View.SetText($"{place}, score", entry.Score.ToScoresString());
        View.Label($"{place}, name").Color = entry.IsPlayer ? own.Name : Color.White;
        View.Label($"{place}, score").Color = entry.IsPlayer ? own.Score : Color.White;
    }
}
