/*
 * Presents a level before it is played. SelectLevel loads the data of a saga or challenge level,
 * fills in title, stars, goal, cost and boosters, and opens the popup. Play hides it, hands the
 * win points to MainGame and calls the caller with the level. Those points are fields that
 * ShowExtraLine sets, which also runs when the season changes, so they can change after
 * SelectLevel. The same popup can serve both kinds of level in turn, which is why Stretch
 * remembers the shape it has.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc cref="IPopupLevelInfo"/>
public sealed class LevelInfo : BasePopupHasButton, INewLevelInfo
{
    private const int StarCount = 3;
    private const float RankingDelay = 0.2f;
    private const float RankingTime = 0.35f;

    /// <summary>
    /// Levels of challenges have no stars and no ranking: their board begins lower and ends higher, and all of it stands lower, in the middle.
    /// </summary>
    private const float StarsHeight = 235, RankingHeight = 340, RushLower = 80;

    private BeginBoosters? _beginBoosters;
    private Callback<int>? _onPlay;
    private bool _isRush;
    private LevelType _levelType;
    private int _level;
    private int _winPoints;
    private bool _isDoubleWinPoints;
    private bool _viaItem;

    protected override string ButtonElement => "play button";

    protected override string OpenPopupSound => _viaItem ? base.OpenPopupSound : "NextLevel";

    public void SelectLevel(int level, Callback<int>? onPlay, bool viaItem, bool isRush, Callback? onClose)
    {
        (_level, _onPlay, _viaItem) = (level, onPlay, viaItem);
        _levelType = isRush ? GamePrefs.CurrentChallengeType.ToLevelType() : LevelType.Saga;
        LevelData? levelData = isRush
            ? ChallengeController.LoadLevelData(GamePrefs.CurrentChallengeType, level)
            : LevelData.LoadSaga(level);
        SetTitle(TextID.Text_Level, level);
        // -1 hides the stars, while a saga level with a stored value below 0 counts as 0 and shows
        // three locked ones.
        ShowStars(isRush ? -1 : Math.Max(GamePrefs.GetStar(level), 0));
        // Has to come before ResetSelectdItems, which places the booster strip by the board's
        // bottom edge.
        Stretch(isRush);
        if (isRush)
            PanelHelper.HideRanking();
        else
            ShowRanking();
        // A level whose data is missing counts as not hard.
        ChangeSkin(levelData is { HardLevel: true });
        _beginBoosters?.ResetSelectdItems();
        _beginBoosters?.ChangeSkin(levelData is { HardLevel: true });
        if (levelData != null)
            this.ShowGoal(levelData);
        ShowExtraLine();
        ShowCost();
        OpenPopup(() =>
        {
            // Cleared first, so onClose runs with no level left in the context.
            Context.ClearLevel();
            onClose?.Invoke();
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.Add<CostSign>().Construct(View);
        View.HangFromTop("board");
        // Both hang below the board.
        if (Configs.EnableBeginBooster)
            _beginBoosters = Object.Add<BeginBoosters>(boosters => boosters.Host = this);
        else
            SocialLoginButton.AddTo(this);
        SeasonWatch.Changed += ShowExtraLine;
    }

    /// <summary>
    /// Undoes what OnCreate added; otherwise the event would go on calling a popup that has gone.
    /// </summary>
    protected override void OnGone() => SeasonWatch.Changed -= ShowExtraLine;

    protected override void OnClickButton()
    {
        EventID.StartPlayGame.Broadcast();
        HideWith(() =>
        {
            // Set before the callback, so that a level started by it finds the points in place.
            MainGame.SetWinPoints(_winPoints, _isDoubleWinPoints);
            _onPlay?.Invoke(_level);
        });
    }

    /// <param name="count">Less than 0 for a level that has none.</param>
    private void ShowStars(int count)
    {
        for (int i = 1; i <= StarCount; i++)
        {
            View[$"star {i.ToText()}"].SetActive(count >= 0);
            // With a count of 2, stars 1 and 2 are lit and star 3 is locked.
            View.Image($"star {i.ToText()}").Sprite = UIFactory.GetStarSprite(isLock: i > count);
        }
    }

    private void Stretch(bool isRush)
    {
        // The changes below are relative, so doing them twice for the same kind of level would add
        // up.
        if (isRush == _isRush)
            return;
        _isRush = isRush;
        float way = isRush ? 1 : -1;
        // For a challenge the board loses 235 + 340 = 575 of its height; going back gives it the
        // same again.
        View["board"].Rect.Height -= way * (StarsHeight + RankingHeight);
        foreach (Transform part in View.Body.Transform.Children)
        {
            // For a challenge the board, its title and the close button go down by 80 + 235 = 315,
            // the play button goes up by 340 - 80 = 260, and other parts go down by 80. The board
            // hangs from its top, so its bottom rises by 575 - 315 = 260, in step with the play
            // button. Going back reverses each sign. The parts are found by name, so renaming one
            // in the layout changes how it moves.
            float lower = part.Object.Name switch { "board" or "title board" or "close button" => StarsHeight, "play button" => -RankingHeight, _ => 0 };
            part.Rect!.AnchoredPosition -= new Vector2(0, way * (RushLower + lower));
        }
    }

    /// <summary>What lives cost is known; a ticket is named.</summary>
    private void ShowCost()
    {
        // OnCreate adds the sign, so it is there by the time a level is selected.
        CostSign sign = Object.Get<CostSign>()!;
        sign.SetShown(_levelType == LevelType.Adventure);
        if (_levelType == LevelType.Adventure)
            sign.Show(UIFactory.GetSpriteItemRewards(ItemType.Ticket)!, string.Format(Configs.FORMAT_USE_ITEM, AdventureConfig.Instance.TicketPerPlay.ToText()));
    }

    private void ShowRanking()
    {
        StageObject? ranking = PanelHelper.ShowRankingGroup(_level, View["ranking place"].Transform);
        // Without a ranking to show there is nothing to animate.
        if (ranking == null)
            return;
        // Hidden by its scale at once, or it would stand at full size during the delay of 0.2
        // seconds; it is fully grown after 0.55.
        ranking.Transform.SetScale(0);
        ranking.PlayAction(Sequence.Create(RankingDelay, Scale.Create(ranking, 0, 1, RankingTime, Easers.BackOut)));
    }

    /// <summary>What the level opens, or else the season points that a win brings.</summary>
    private void ShowExtraLine()
    {
        SpecialEventManager.GetWinPoints(_levelType, _level, out _winPoints, out _isDoubleWinPoints);
        View.ShowWinPoints(_winPoints, _isDoubleWinPoints);
        // Something newly unlocked replaces the points only on screen: the fields keep them, and
        // play still passes them on.
        if (!LevelUnlockFunctionTableAsset.Instance.HasUnlockFunction(_level, out Sprite? icon))
            return;
        foreach (StageObject part in View.Elements("extra line"))
            part.SetActive(true);
        View.SetText("extra line, points", TextID.Text_New);
        View.Image("extra line, picture").Sprite = icon;
    }
}
