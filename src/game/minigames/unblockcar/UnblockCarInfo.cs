/*
 * Plays a fixed scene on a real UnblockCarBoard without its controller. Play makes the object, and
 * Show builds a level of two cars, hangs the hand on the bus and calls Begin. PlayRound then sets
 * Car.Place directly through Drive, so neither GetReach nor the check for a solved level takes
 * part, and the distances have to fit the level made in Show.
 */
namespace Tesmer.MiniGames.UnblockCar;

/// <summary>Shows on a small board how the ambulance gets out: a hand pushes the bus aside that stands in its way.</summary>
public sealed class UnblockCarInfo : Demonstration
{
    private const float BoardHeight = 3;

    /// <summary>Free beside the board, both sides together.</summary>
    private const float Padding = 2.2f;

    /// <summary>From the ring of flowers to the tip of what is said.</summary>
    private const float TextOffset = 1.6f;

    private const float Rest = 0.5f;
    private const float PressDelay = 0.5f;
    private const float HoldTime = 0.37f;
    private const float ReleaseTime = 0.87f;

    /// <summary>Beyond the edge of the board, where the gate hides the ambulance.</summary>
    private const int Outside = 7;

    /// <summary>In units of the world a second.</summary>
    private const float DragSpeed = 5, DriveSpeed = 10;

    private UnblockCarBoard _board = null!;
    private Animator _hand = null!;

    protected override IEnumerable<StageObject> Parts => [_board.Object];

    public static void Play(Callback? closed = null) => new StageObject("Demonstration").Add<UnblockCarInfo>().Show(closed);

    /// <summary>
    /// Starts by putting both cars at the places in their Data, so a round doesn't depend on where
    /// the last one left them.
    /// </summary>
    protected override IEnumerator<Wait?> PlayRound()
    {
        (Car ambulance, Car bus) = (_board.Cars[0], _board.Cars[1]);
        (float start, float place) = (ambulance.Data.Place, bus.Data.Place);
        (ambulance.Place, bus.Place) = (start, place);
        yield return Wait.Seconds(Rest);
        _hand.Object.SetActive(true);
        _hand.Play("TouchHint");
        yield return Wait.Seconds(PressDelay);
        // Holds the hand in the pose it has reached after PressDelay while the bus moves. Without
        // the return to 1 below, the rest of its animation wouldn't play.
        _hand.Speed = 0;
        bus.Press();
        yield return Wait.Seconds(HoldTime);
        // The bus covers rows 2 to 4; one cell further it covers 3 to 5 and leaves row 2 to the
        // ambulance.
        yield return Drive(bus, place, place + 1, DragSpeed);
        bus.Unpress();
        _hand.Speed = 1;
        yield return Wait.Seconds(ReleaseTime);
        _hand.Object.SetActive(false);
        Stage.Sound.Play("Ambulance");
        yield return Drive(ambulance, start, Outside, DriveSpeed);
        yield return Wait.Seconds(Rest);
    }

    /// <summary>
    /// Places are in cells and speed in world units, so the way is multiplied by the cell size. The
    /// ambulance goes from 1 to 7, six cells; a drive takes at most one second, however long the
    /// way.
    /// </summary>
    private static Wait Drive(Car car, float from, float to, float speed) => For(done =>
        Tween.Value(car, from, to, MathF.Min(MathF.Abs(to - from) * Configs.BoardCellSize / speed, 1), place => car.Place = place).OnComplete(done.Invoke));

    private void Show(Callback? closed)
    {
        ShowShade();
        var scene = new StageObject("Scene", Transform);
        scene.Add<SortingGroup>(static group => (group.SortingLayer, group.SortingOrder) = (SortingLayer.UI, Order));
        // PlayRound expects the ambulance first and the bus second.
        var level = new LevelData { CarDatas = [new CarData(2, 1, CarType.Ambulance), new CarData(2, 3, CarType.Car1x3)] };
        // Two more cells for the ring. The width also serves as the height below, which holds
        // because the level is square.
        float size = (level.ColumnCount + 2) * Configs.BoardCellSize;
        float scale = MathF.Min((Context.MainCamera!.GetWidth() - Padding) / size, 1);
        _board = new StageObject("Board", scene.Transform).Add<UnblockCarBoard>(board => board.Level = level);
        _board.Transform.LocalPosition = new Vector3(0, BoardHeight, 0);
        _board.Transform.SetScale(scale);
        // A child of the bus, so it moves along when the bus is driven.
        _hand = TutorialFactory.Instance.HandBlueprint.Create(_board.Cars[1].Transform).Get<Animator>()!;
        _hand.Object.SetActive(false);
        // The text hangs below the scaled board: its middle, less half its height, less the
        // offset. Begin comes last because PlayRound and Parts use the board and hand set above.
        Begin(TextManager.GetText(TextID.Text_HowToPlay_UnblockCar), BoardHeight - scale * size / 2 - TextOffset, closed);
    }
}
