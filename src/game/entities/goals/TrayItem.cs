namespace Tesmer;

/// <summary>A thing that lies on a tray.</summary>
/// <param name="row">Of the cell over which it lies.</param>
public sealed class TrayItem(StageObject subject, int row, int column)
{
    public StageObject Object => subject;

    public int Row => row;

    public int Column => column;

    /// <summary>The colour of the groups that take it; none for any.</summary>
    public EntityColor Color { get; set; } = EntityColor.None;
}
