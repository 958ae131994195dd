namespace TootleTown.Workshop.Pages;

/// <summary>A button that shows which of several entries is chosen, and opens a list of them. One list is open at a time.</summary>
internal sealed class ComboBox
{
    private const float Gap = 12;
    private const float RowHeight = 116;

    private static ComboBox? _open;

    private readonly Label _caption;
    private readonly StageObject _list;
    private readonly string _label;
    private readonly IReadOnlyList<string> _items;
    private readonly Action<int> _changed;

    /// <param name="x">The middle of the button; the list opens above it.</param>
    /// <param name="columns">How many entries stand side by side.</param>
    /// <param name="changed">Told the number of another entry that was chosen.</param>
    public ComboBox(Transform parent, string label, IReadOnlyList<string> items, float x, float y, float width, int columns, Action<int> changed)
    {
        (_label, _items, _changed) = (label, items, changed);
        _caption = Easel.Button(parent, "", x, y, Toggle, "purple", "#3e1483", width: width).Object.GetInChildren<Label>()!;
        _list = new StageObject(label, parent);
        int rows = (items.Count + columns - 1) / columns;
        float step = (width + Gap) / columns;
        for (int i = 0; i < items.Count; i++)
        {
            int index = i;
            Easel.Button(_list.Transform, items[i], x + (i % columns - (columns - 1) / 2f) * step, y + (rows - i / columns) * RowHeight,
                () => Choose(index), "orange", "#8a3206", width: step - Gap).Object.GetInChildren<Label>()!.BestFit = true;
        }
        _list.SetActive(false);
        Show(0);
    }

    public void Show(int index) => _caption.Text = $"{_label}: {_items[index]}";

    private void Toggle()
    {
        bool opens = _open != this;
        _open?._list.SetActive(false);
        _open = opens ? this : null;
        _list.SetActive(opens);
        _list.Transform.MoveToLast();
    }

    private void Choose(int index)
    {
        Toggle();
        Show(index);
        _changed(index);
    }
}
