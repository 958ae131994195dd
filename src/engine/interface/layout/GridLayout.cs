using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Children in cells of one size, row by row from the top. A last row with free cells leans as all of them do.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set; } = new(100, 100);

    public Vector2 Spacing { get; set; }

    /// <summary>How many stand in a row; as many as fit when it is 0.</summary>
    public int Columns { get; set; }

    public override Vector2 PreferredSize
    {
        get
        {
            int count = Members.Count;
            int columns = ColumnCount(count);
            return SizeOf(columns, columns == 0 ? 0 : (count + columns - 1) / columns) + Padding.Size;
        }
    }

    protected override void Place()
    {
        List<UIRect> members = Members;
        int columns = ColumnCount(members.Count);
        if (columns == 0)
            return;
        Vector2 room = Rect.Size - Padding.Size;
        int rows = (members.Count + columns - 1) / columns;
        for (int i = 0; i < members.Count; i++)
        {
            members[i].Size = CellSize;
            int row = i / columns;
            Vector2 free = room - SizeOf(Math.Min(columns, members.Count - row * columns), rows);
            float x = free.X * Lean.X + i % columns * (CellSize.X + Spacing.X);
            float y = free.Y * (1 - Lean.Y) + row * (CellSize.Y + Spacing.Y);
            Put(members[i], new Vector2(Padding.Left + x, Padding.Bottom + room.Y - y - CellSize.Y));
        }
    }

    protected override void AddLook(ref HashCode look)
    {
        look.Add(CellSize);
        look.Add(Spacing);
        look.Add(Columns);
    }

    private int ColumnCount(int members)
    {
        int fitting = (int)((Rect.Width - Padding.Size.X + Spacing.X) / (CellSize.X + Spacing.X));
        return Math.Min(members, Columns > 0 ? Columns : Math.Max(fitting, 1));
    }

    private Vector2 SizeOf(int columns, int rows) =>
        new(columns * (CellSize.X + Spacing.X) - (columns > 0 ? Spacing.X : 0), rows * (CellSize.Y + Spacing.Y) - (rows > 0 ? Spacing.Y : 0));
}
