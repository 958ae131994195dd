/*
 * Draws the signs of the lane game on top of the board and changes them when the controller says
 * so. OnCreate builds everything once from the board and the lane limits, so these have to be set
 * in the callback that is given to Add. Afterwards the left bar flashes on damage, the right bar
 * pulses as a warning, and the label counts the waves; the two bars run their actions
 * independently of each other.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>What shows where the waves are: lines and arrows along the lanes, a bar on each side, and how many are still to come.</summary>
public sealed class LaneDefenseView : Component
{
    private const float LineWidth = 0.05f;
    private const float BarWidth = 0.14f;
    private const float FlashTime = 1f / 12;
    private const float WarningTime = 0.5f;
    private const float TextSize = 38;

    /// <summary>From the board's upper left corner to the number of waves.</summary>
    private static readonly Vector3 _textOffset = new(-0.7f, -2, 0);

    private static readonly Color _alarm = UIFactory.GetTextColor(ColorType.Red);

    private SpriteRenderer _left = null!;
    private SpriteRenderer _right = null!;
    private Label _waves = null!;
    private ActionBehaviour? _flash;
    /// <summary>
    /// Null while the warning is off, so it also serves as the state that SetWarning compares with.
    /// </summary>
    private ActionBehaviour? _warning;

    public Board Board { get; set; } = null!;

    public int FirstLane { get; set; }

    public int LastLane { get; set; }

    /// <summary>Who is there has almost won.</summary>
    public int LastColumn { get; set; }

    /// <summary>With the last wave all signs go.</summary>
    public void ShowWaves(int count)
    {
        // At 0 the label and both bars are hidden, while the lines and arrows in the lanes stay.
        _waves.Text = $"Waves:\n{count.ToText()}";
        foreach (StageObject sign in (ReadOnlySpan<StageObject>)[_waves.Object, _left.Object, _right.Object])
            sign.SetActive(count > 0);
    }

    /// <summary>The waves were hit.</summary>
    public void ShowDamage()
    {
        // A second hit may come during the flash: the old one is stopped and the bar made white,
        // so that the new one starts from the same state.
        _flash.OrNone()?.Stop();
        _left.Color = Color.White;
        _flash = _left.PlayAction(Sequence.Create(
            Delay.Create(FlashTime), CallFunc.Create(() => _left.Color = _alarm), Delay.Create(FlashTime), CallFunc.Create(() => _left.Color = Color.White)));
    }

    public void SetWarning(bool isOn)
    {
        // It is asked again after turns that change nothing; returning here keeps the pulse from
        // starting over.
        if (isOn == _warning.Exists())
            return;
        // Stopping can catch the tint halfway, so the colour is set back by hand. A full pulse
        // takes four steps of half a second.
        _warning?.Stop();
        _right.Color = Color.White;
        _warning = !isOn ? null : _right.PlayAction(Repeat.Create(Sequence.Create(
            Tint.Create(_right, Color.White, _alarm, WarningTime), Delay.Create(WarningTime),
            Tint.Create(_right, _alarm, Color.White, WarningTime), Delay.Create(WarningTime))));
    }

    protected override void OnCreate()
    {
        const float CellSize = Configs.BoardCellSize;
        // Places are measured from the middle of the board: with 8 columns the left edge is at -4
        // cells, and 7 columns of lanes end at 3, before the last column.
        int lanes = LastLane - FirstLane + 1;
        (float left, float width) = (-Board.ColumnCount * CellSize / 2, (LastColumn + 1) * CellSize);
        for (int row = FirstLane; row <= LastLane; row++)
        {
            float y = GetHeight(row);
            AddBar(left + width / 2, y, width, LineWidth).Color = Color.White.WithAlpha(0.35f);
            for (int column = 0; column <= LastColumn; column++)
            {
                Transform arrow = EntityFactory.AddPart(Object, "fixtures/conveyor-arrow", 1).Transform;
                arrow.LocalPosition = new Vector3(left + (column + 0.5f) * CellSize, y, 0);
                arrow.LocalRotation = Direction.Right.GetRotation();
            }
        }
        float middle = (GetHeight(FirstLane) + GetHeight(LastLane)) / 2;
        _left = AddBar(left, middle, BarWidth, lanes * CellSize);
        _right = AddBar(left + width, middle, BarWidth, lanes * CellSize);

        // The label hangs in the canvas and not under this object, so its place is worked out from
        // the board's corner. It takes no pointer, to leave input to what lies there.
        _waves = new StageObject("Waves", Context.MainCanvas!.Transform).Add<Label>(static label =>
        {
            label.Size = TextSize;
            label.Color = Color.White;
            label.Outline = UIFactory.Ink;
            label.OutlineWidth = 0.15f;
            label.TakesPointer = false;
        });
        _waves.Rect.Size = new Vector2(4 * TextSize, 3 * TextSize);
        _waves.Transform.Position = new Vector3(Board.Left, Board.Top, 0) + _textOffset;
        _waves.Object.Transform.MoveToFirst();

        // Rows count downwards but heights upwards: of 8 rows, row 0 lies 3.5 cells above the
        // middle and row 7 as far below.
        float GetHeight(int row) => ((Board.RowCount - 1) / 2f - row) * CellSize;
    }

    /// <summary>
    /// The point given is the middle of the bar. Its picture is plain white, so the colour set
    /// later shows unchanged.
    /// </summary>
    private SpriteRenderer AddBar(float x, float y, float width, float height)
    {
        var bar = new StageObject("Bar", Transform);
        bar.Transform.LocalPosition = new Vector3(x, y, 0);
        return bar.Add<SpriteRenderer>(it => (it.Sprite, it.Size, it.SortingOrder) = (Sprite.Whole(Texture.White, 1), new Vector2(width, height), 1));
    }
}
