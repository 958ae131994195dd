using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Explains an element on a small board over the level. The level stands still meanwhile and notices nothing, to the last random
/// number.
/// </summary>
public sealed partial class Info : Demonstration
{
    /// <summary>Below the board, in the world: the tip of what is said.</summary>
    private const float TextOffset = 1.6f;

    /// <summary>How quickly the level's own board makes room and comes back.</summary>
    private const float RoomTime = 0.15f;

    private MainGame? _level;
    private float _levelBoardSize = 1;
    private InfoBoard _board = null!;
    private StageObject _card = null!;

    /// <summary>Each round has a board of its own.</summary>
    protected override IEnumerable<StageObject> Parts => [_board.Board.Object, _card];

    /// <summary>Plays a demonstration, and calls back when the player has seen enough of it; at once without one, or when it can't be played.</summary>
    public static void Play(InfoController? controller, Callback? closed)
    {
        if (controller == null)
        {
            closed?.Invoke();
            return;
        }
        Info info = TutorialFactory.Instance.InfoBlueprint.Create().Get<Info>()!;
        if (!Stage.Try(() => info.Show(controller, closed)))
            info.GiveUp(closed);
    }

    /// <summary>Explains what a level asks for.</summary>
    public static void Play(TargetType targetType, Callback? closed) => Play(CreateInfo(targetType), closed);

    protected override IEnumerator<Wait?> PlayRound()
    {
        yield return Wait.For(_board.StartRoutine(_board.Play()));
        // It would fail again and again.
        if (_board.HasFailed)
            Skip();
    }

    /// <summary>Nothing can drive on a board that shrinks.</summary>
    protected override void OnSkip()
    {
        _board.Object.SetStill(true);
        _card.StopAllActions();
        ScaleLevelBoard(0, 1);
    }

    protected override void OnEnded()
    {
        Stage.Random.EndAside();
        if (_level.OrNone() is not { } level)
            return;
        level.Board.Transform.SetScale(_levelBoardSize);
        level.SetStill(false);
    }

    private void Show(InfoController controller, Callback? closed)
    {
        _level = MainGame.Instance;
        _level?.SetStill(true);
        _levelBoardSize = _level?.Board.Transform.GetScale() ?? 1;
        Stage.Random.BeginAside(Object.Id);
        ShowShade();
        ScaleLevelBoard(1, 0);
        // A car that leaves the card flies over it.
        LayoutView card = Layout.Find("screen-element-introduction").Build(AddCanvas("Card").Transform);
        var scene = new StageObject("Scene", Transform);
        scene.Add<SortingGroup>(static group => (group.SortingLayer, group.SortingOrder) = (SortingLayer.UI, Order));
        (_board, _card) = (scene.Add<InfoBoard>(), card["slot card"]);
        _board.Construct(controller, GetColors(), card);
        Begin(controller.Text, _board.Board.Bottom - TextOffset, closed);
    }

    /// <summary>Its cars would look out from behind the small board.</summary>
    private void ScaleLevelBoard(float from, float to)
    {
        if (_level is { } level)
            Object.PlayAction(CallFuncFloat.Create(
                LerpFloatController.Create(from, to, RoomTime, Easers.SineInOut), part => level.Board.Transform.SetScale(part * _levelBoardSize)));
    }

    /// <summary>The colours that the player knows: of the car in hand, of the board, then the others.</summary>
    private IReadOnlyList<EntityColor> GetColors()
    {
        if (_level is not { } level)
            return InfoController.Order;
        // Before the first move the next car is the one that comes into the hand.
        EntityColor first = level.Cars.Next.Select(static car => car.CarColor).Prepend(level.Cars.InHand.CarColor)
            .FirstOrDefault(static color => color != EntityColor.None, EntityColor.Yellow);
        return [.. Enums.EntityColors.OrderBy(color => color == first ? 0 : level.Board.HasColor(color) ? 1 : 2)];
    }
}
