using Tesmer;

namespace Brenvik;

/// <summary>
/// The tabs on the upper edge of a board. One is chosen: it is wider and stands before the board, the others stand behind
/// it. They stay in a row, whichever is the wide one.
/// </summary>
public sealed class TabGroup : Component
{
    private const float Gap = 8;

    /// <summary>Chosen and others.</summary>
    private static readonly Vector2 _selectedSize = new(254, 124), _deselectedSize = new(190, 118);

    private readonly List<TabButton> _tabs = [];

    /// <summary>On whose upper edge they stand.</summary>
    public UIRect Board { get; set; } = null!;

    /// <summary>From the board's left edge to the first tab.</summary>
    public float Left { get; set; } = 62;

    /// <summary>The tab that is chosen at first.</summary>
    public int SelectedIndex { get; set; }

    /// <summary>Another tab was chosen; tells its number.</summary>
    public Callback<int>? OnTabChanged { get; set; }

    public IReadOnlyList<TabButton> Tabs => _tabs;

    /// <summary>Takes in the next tab.</summary>
    /// <param name="content">What belongs to it, if anything does.</param>
    public TabButton Add(BaseButton button, StageObject? content = null)
    {
        button.Swell = 1;
        var tab = button.Object.Add<TabButton>(added => added.Content = content);
        int index = _tabs.Count;
        tab.OnSelectButton = () => Select(index);
        _tabs.Add(tab);
        return tab;
    }

    /// <summary>Chooses a tab, whoever was chosen before.</summary>
    public void Select(int index)
    {
        float x = Board.AnchoredPosition.X - Board.Width / 2 + Left;
        float edge = Board.AnchoredPosition.Y + Board.Height / 2;
        for (int i = 0; i < _tabs.Count; i++)
        {
            bool selected = i == index;
            _tabs[i].UpdateState(selected);
            Place(_tabs[i], selected, x, edge);
            x += (selected ? _selectedSize.X : _deselectedSize.X) + Gap;
        }
        OnTabChanged?.Invoke(index);
    }

    /// <summary>Goes back to the tab that was chosen at first.</summary>
    public void ResetTabs() => Select(SelectedIndex);

    private void Place(TabButton tab, bool selected, float left, float edge)
    {
        tab.Object.Get<Image>()!.Sprite = Stage.Pictures.Get(selected ? "ui/tab-selected" : "ui/tab-deselected");
        Vector2 size = selected ? _selectedSize : _deselectedSize;
        // Its last eight units cover the board's edge.
        float foot = selected ? edge - 8 : edge - 6;
        tab.Rect.Size = size;
        tab.Rect.AnchoredPosition = new Vector2(left + size.X / 2, foot + size.Y / 2);
        if (selected)
            tab.Transform.SiblingIndex = Board.Transform.SiblingIndex + 1;
        else
            tab.Transform.MoveToFirst();
    }
}
