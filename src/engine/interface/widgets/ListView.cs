using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// A long list in a scroll view that makes only as many rows as can be seen and fills them anew as they come into sight.
/// </summary>
public sealed class ListView : Component
{
    private readonly Dictionary<int, StageObject> _shown = [];
    private readonly Stack<StageObject> _free = new();
    private readonly List<int> _leaving = [];
    private readonly List<float> _tops = [];
    private bool _isOld;
    private Vector2 _window;

    public ScrollView View { get; set; } = null!;

    /// <summary>Builds an empty row.</summary>
    public Template Row { get; set; } = null!;

    public float Spacing { get; set; }

    /// <summary>Free above the first row and below the last: room for what hangs over their edges.</summary>
    public float Margin { get; set; }

    public int Count { get; private set; }

    /// <summary>Fills a row: the list calls it whenever a row comes into sight.</summary>
    public Action<int, StageObject> Fill { get; set; } = static (_, _) => { };

    /// <summary>Hears where the middle of a row in sight stands, whenever it moves: 0 is the window's upper edge, 1 the lower one.</summary>
    public Action<StageObject, float>? Placed { get; set; }

    /// <summary>Always comes to rest with a row in the middle, as far as the ends allow.</summary>
    public bool Snaps { get; set; }

    /// <summary>How high each row is; all are as high as the template when it is none.</summary>
    public Func<int, float>? Height { get; set; }

    /// <summary>How far the content's upper edge stands above the window's.</summary>
    private float Above => View.Content.Transform.LocalPosition.Y + View.Content.Bounds.Top - View.Rect.Bounds.Top;

    /// <summary>Shows so many rows, all filled anew. The place on the list stays as far as it can.</summary>
    public void Show(int count)
    {
        Count = count;
        float rowHeight = Height == null ? HeightOfTemplate() : 0;
        _tops.Clear();
        float top = Margin;
        for (int i = 0; i < count; i++)
        {
            _tops.Add(top);
            top += (Height?.Invoke(i) ?? rowHeight) + Spacing;
        }
        _tops.Add(top);
        View.Content.Height = MathF.Max(top - Spacing + Margin, 0);
        foreach (StageObject row in _shown.Values)
            Rest(row);
        _shown.Clear();
        ShowRows();
    }

    /// <summary>The row with a number, while it is in sight.</summary>
    public StageObject? GetRow(int index) => _shown.GetValueOrDefault(index);

    /// <summary>The place in the scroll view that brings a row into the middle.</summary>
    public float PositionOf(int index)
    {
        float hidden = View.Content.Height - View.Rect.Height;
        return hidden <= 0 ? 1 : 1 - Math.Clamp((MiddleOf(index) - View.Rect.Height / 2) / hidden, 0, 1);
    }

    /// <summary>Where the middle of a row stands, in sight or not: 0 is the window's upper edge, 1 the lower one.</summary>
    public float PlaceOf(int index) => (MiddleOf(index) - Above) / View.Rect.Height;

    protected override void OnEnable()
    {
        View.Moved += OnMoved;
        View.RestsAt = Snaps ? RestAt : null;
        _isOld = true;
    }

    protected override void OnDisable()
    {
        View.Moved -= OnMoved;
        View.RestsAt = null;
    }

    protected override void OnLateFrame()
    {
        if (_isOld || View.Rect.Size != _window)
            ShowRows();
    }

    private void OnMoved(Vector2 place) => _isOld = true;

    private void ShowRows()
    {
        _isOld = false;
        _window = View.Rect.Size;
        float above = Above;
        int first = RowAt(above);
        int last = RowAt(above + View.Rect.Height);
        _leaving.Clear();
        foreach (int index in _shown.Keys)
            if (index < first || index > last)
                _leaving.Add(index);
        foreach (int index in _leaving)
        {
            Rest(_shown[index]);
            _shown.Remove(index);
        }
        for (int i = first; i <= last && i < Count; i++)
            if (!_shown.ContainsKey(i))
                _shown.Add(i, Wake(i));
        if (Placed == null)
            return;
        foreach ((int index, StageObject row) in _shown)
            Placed(row, PlaceOf(index));
    }

    private Vector2 RestAt(Vector2 place)
    {
        if (Count == 0)
            return place;
        float middle = Above + place.Y - View.Content.AnchoredPosition.Y + View.Rect.Height / 2;
        return place with { Y = place.Y + MiddleOf(RowAt(middle)) - middle };
    }

    private StageObject Wake(int index)
    {
        StageObject row = _free.Count > 0 ? _free.Pop() : Row.Create(View.Content.Transform);
        UIRect rect = row.Rect;
        float height = _tops[index + 1] - _tops[index] - Spacing;
        (rect.AnchorMin, rect.AnchorMax) = (new Vector2(0, 1), Vector2.One);
        rect.SizeDelta = new Vector2(0, height);
        rect.AnchoredPosition = new Vector2(0, -_tops[index] - height * (1 - rect.Pivot.Y));
        row.SetActive(true);
        Fill(index, row);
        return row;
    }

    private void Rest(StageObject row)
    {
        row.SetActive(false);
        _free.Push(row);
    }

    private float MiddleOf(int index) => (_tops[index] + _tops[index + 1] - Spacing) / 2;

    private int RowAt(float depth)
    {
        int found = _tops.BinarySearch(depth);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Math.Max(Count - 1, 0));
    }

    private float HeightOfTemplate()
    {
        if (_free.Count == 0 && _shown.Count == 0)
            Rest(Row.Create(View.Content.Transform));
        return (_free.Count > 0 ? _free.Peek() : _shown.Values.First()).Rect.Height;
    }
}
