using Brenvik;
using Tesmer.Actions;

namespace Tesmer;

/// <summary>The level that is played: what all its parts need of it, and its way from the first move to the last.</summary>
public sealed partial class MainGame : BaseGameController<MainGame>, IGame
{
    private readonly DelayCallManager _delayCallManager = new();

    /// <summary>The mode of the level to play. Whoever starts a level sets it.</summary>
    public static LevelType LevelType { get; set; }

    /// <summary>The level of the map on whose land the board stands. Levels of other modes are played where the player has come to.</summary>
    public static int BoardBackgroundLevel => !GamePrefs.Initialized ? 1 : LevelType == LevelType.Saga ? GamePrefs.CurrentLevel : GamePrefs.MaxLevel;

    public Board Board { get; private set; } = null!;

    /// <summary>What the player has in hand, and will have.</summary>
    public MoveCars Cars { get; private set; } = null!;

    public EffectHelper Effects { get; private set; } = null!;

    /// <summary>The rules of the level's mode.</summary>
    public GameController GameController { get; set; } = new();

    public float BoardBottom { get; set; } = -4.6f;

    public float BoardTop { get; set; } = 6.6f;

    public Vector3 CarPosition => _moveController?.CarPosition ?? default;

    public int Score { get; private set; }

    /// <summary>What the points of the board are worth in this level; those for moves that are left always count as they are.</summary>
    public float ScoreFactor { get; set; } = 1;

    /// <summary>Whether scores or effects are still to come.</summary>
    public bool HasDelayCalls => !_delayCallManager.IsEmpty;

    public void SetBoard(Board board, TargetController targetController)
    {
        (Board, Cars) = (board, new MoveCars(board));
        board.Construct(this, targetController);
    }

    public DelayCallController? DelayCall(float delay, Callback? callback, int repeat = 1) => _delayCallManager.DelayCall(delay, callback, repeat);

    public ActionBehaviour PlayAction(ActionX action) => Object.PlayAction(action);

    public float GetCollectTime(StageObject subject) =>
        MainGameConfig.Instance.GetCollectTargetTime(Vector3.Distance(subject.Transform.Position, Board.TargetController.TargetPosition));

    /// <summary>It flies to the counter of the goal.</summary>
    public ActionX CreateCollect(StageObject subject, float time)
    {
        MainGameConfig config = MainGameConfig.Instance;
        ActionX look = ActionX.Create(subject, config.AnimCollectTargetMove);
        return Parallel.Create(
            AnimationCurveMove.Create(subject, config.CollectTargetMoveCurve, Board.TargetController.TargetPosition, time)
                .SetTimeCurve(config.CollectTargetMoveTimeCurve),
            Speed.Create(look, look.Duration / time));
    }

    /// <summary>Adds to the level's score and shows the points where they were earned.</summary>
    public void AddScore(int score, Vector3 position, EntityColor color, bool isSmall = true) =>
        AddScore(score, position, EffectFactory.Instance.GetScoreColor(color), isSmall);

    public void AddScore(int score, Vector3 position, DoubleColor colors, bool isSmall = true, int lift = 0)
    {
        score = (int)(ScoreFactor * score);
        Count(score);
        if (_scoreController != null)
            ScoreNumber.Show(Effects.Parent, score, colors, position, isSmall, lift);
    }

    public void AddMatchingScore(int count, Vector3 position, EntityColor color) =>
        DelayCall(MainGameConfig.Instance.MatchingScoreDelayTime, () => AddScore(Configs.GetMatchingScore(count), position, color, isSmall: false));

    /// <summary>The same for points that are earned on the panels. Answers the number, for who wants to let it grow.</summary>
    public StageObject AddBonusScore(int score, Vector3 position, EntityColor color)
    {
        Count(score);
        return ScoreNumber.ShowBonus(Effects.Parent, score, EffectFactory.Instance.GetScoreColor(color), position);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Effects = new EffectHelper(new StageObject("Effects", Transform).Transform);
        PopupHelper.OnAnyPopupOpen += OnAnyPopupOpen;
        PopupHelper.OnAnyPopupClose += OnAnyPopupClose;
        Manager.onApplicationPause += _report.Pause;
        Manager.onApplicationResume += _report.Resume;
        Manager.onApplicationQuit += SettleWin;
    }

    protected override void OnFrame()
    {
        _delayCallManager.OnUpdate();
        NoteImpatience();
        _taps.Update();
        Effects.Update();
        SoundTracker.Update();
        UpdateTouch();
        ResumePending();
    }

    protected override void OnGone()
    {
        SoundManager.StopAllLoopSounds();
        SoundTracker.Clear();
        PopupHelper.OnAnyPopupOpen -= OnAnyPopupOpen;
        PopupHelper.OnAnyPopupClose -= OnAnyPopupClose;
        Manager.onApplicationPause -= _report.Pause;
        Manager.onApplicationResume -= _report.Resume;
        Manager.onApplicationQuit -= SettleWin;
        base.OnGone();
        Context.ClearLevel();
    }

    private void Count(int score)
    {
        Score += score;
        _scoreController?.AddScore(score);
    }
}
