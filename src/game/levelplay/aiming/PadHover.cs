namespace Tesmer;

/// <summary>Lets the launch pad under the mouse swell a little, as buttons do: it can be pressed. Fingers don't hover.</summary>
public sealed class PadHover : Component
{
    private Deployer? _pad;

    protected override void OnFrame()
    {
        Deployer? pad = Find();
        if (pad == _pad)
            return;
        _pad.OrNone()?.OnHovered(false);
        _pad = pad;
        _pad?.OnHovered(true);
    }

    private static Deployer? Find()
    {
        Board board = Board.Instance!;
        if (!board.Interactable || Stage.Input.TouchSupported)
            return null;
        Cell? cell = board.GetCell(board.GetPoint(Context.MainCamera!.ScreenToWorld(Stage.Input.Pointer)));
        return cell == null || cell.GetDeployDirection() == Direction.None || Stage.Pointers.IsOver() ? null : cell.GetDeployer();
    }
}
