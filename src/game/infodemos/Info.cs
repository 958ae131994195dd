using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Explains an element on a small board over the level. The level stands still meanwhile and notices nothing, to the last random
/// number.
/// </summary>
public sealed partial class Info : Demonstration
{
    /// <summary>Below the board, in the world: the tip of what is said.</summary>
    private const float TextOffset = 1.25f;

    private MainGame? _level;
    private InfoBoard _board = null!;
    private StageObject _card = null!;

    /// <summary>Each round has a board of its own.</summary>
    protected override IEnumerable<StageObject> Parts => [_board.Board.Object, _card];

    /// <summary>Plays a demonstration, and calls back when the player has seen enough of it; at once without one.</summary>
    public static void Play(InfoController? controller, Callback? closed)
    {
        if (controller == null)
            closed?.Invoke();
        else
            TutorialFactory.Instance.InfoBlueprint.Create().Get<Info>()!.Show(controller, closed);
    }

    /// <summary>Explains what a level asks for.</summary>
    public static void Play(TargetType targetType, Callback? closed) => Play(CreateInfo(targetType), closed);

    protected override IEnumerator<Wait?> PlayRound()
    {
        yield return Wait.For(_board.StartRoutine(_board.Play()));
    }

    /// <summary>Nothing can drive on a board that shrinks.</summary>
    protected override void OnSkip()
    {
        _board.Object.SetStill(true);
        _card.StopAllActions();
    }

    protected override void OnEnded()
    {
        Stage.Random.EndAside();
        _level.OrNone()?.SetStill(false);
    }

    private void Show(InfoController controller, Callback? closed)
    {
        _level = MainGame.Instance;
        _level?.SetStill(true);
        Stage.Random.BeginAside(Object.Id);
        ShowShade();
        // A car that leaves the card flies over it.
        LayoutView card = Layout.Get("screen-element-introduction").Build(AddCanvas("Card").Transform);
        var scene = new StageObject("Scene", Transform);
        scene.Add<SortingGroup>(static group => (group.SortingLayer, group.SortingOrder) = (SortingLayer.UI, Order));
        (_board, _card) = (scene.Add<InfoBoard>(), card["slot card"]);
        _board.Construct(controller, GetColors(), card);
        Begin(controller.Text, _board.Board.Bottom - TextOffset, closed);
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
