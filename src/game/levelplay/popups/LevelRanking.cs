namespace Tesmer;

/// <inheritdoc cref="ILevelRanking"/>
/// <remarks>It knows the player's own best score. The places of others stay empty until somebody tells of them.</remarks>
public sealed class LevelRanking : BasePopup, ILevelRanking
{
    private const int Places = 3;

    /// <summary>The player alone stands in the middle.</summary>
    private const int OwnPlace = 2;

    public void Show(int level)
    {
        Object.SetActive(true);
        View.Image("panel").Sprite = Stage.Pictures.Get(LevelConfig.IsHardLevel(level) ? "ui/inset-board-hard" : "ui/inset-board");
        View.SetText($"place {OwnPlace.ToText()}, score", GamePrefs.GetScores(level).ToScoresString());
    }

    public void Hide() => Object.SetActive(false);

    protected override void OnCreate()
    {
        for (int place = 1; place <= Places; place++)
            View[$"place {place.ToText()}"].SetActive(place == OwnPlace);
        string own = $"place {OwnPlace.ToText()}, ";
        View.Image(own + "portrait").Sprite = UIFactory.MyAvatar;
        View.Image(own + "border").Sprite = UIFactory.MyAvatarBorder;
        View.Image(own + "medal").Sprite = UIFactory.GetRankingMedal(0);
        View.SetText(own + "number", 1);
        View.SetText(own + "name", GamePrefs.UserName);
        if (GamePrefs.UserName.Length > 0)
            return;
        View[own + "name"].SetActive(false);
        View[own + "score"].Rect.AnchoredPosition = View[own + "name"].Rect.AnchoredPosition;
    }
}
