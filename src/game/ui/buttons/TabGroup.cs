using Tesmer;

namespace Brenvik;

/// <summary>
/// The tabs on the upper edge of a board. One is chosen: it stands before the board, the others behind it. The table shows
/// the first as chosen and the second as one of the others; they look so and stand in a row, whichever is chosen.
/// </summary>
public sealed class TabGroup : Component
{
    private readonly List<TabButton> _tabs = [];
    private TabButtonSkin _selected;
    private TabButtonSkin _deselected;
    private float _left;
    private float _gap;

    /// <summary>On whose upper edge they stand.</summary>
    public UIRect Board { get; set; } = null!;

    /// <summary>The tab that is chosen at first; less than 0 for none.</summary>
    public int SelectedIndex { get; set; }

    /// <summary>Another tab was chosen; tells its number.</summary>
    public Callback<int>? OnTabChanged { get; set; }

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

    /// <summary>Chooses a tab, whichever was chosen before.</summary>
    public void Select(int index)
    {
        if (_selected.Size == default)
            Measure();
        float x = _left;
        for (int i = 0; i < _tabs.Count; i++)
        {
            bool selected = i == index;
            _tabs[i].UpdateState(selected);
            TabButtonSkin skin = selected ? _selected : _deselected;
            skin.Apply(_tabs[i], x);
            x += skin.Size.X + _gap;
            // In the board's place it comes to stand on the board's other side.
            if (_tabs[i].Transform.SiblingIndex > Board.Transform.SiblingIndex != selected)
                _tabs[i].Transform.SiblingIndex = Board.Transform.SiblingIndex;
        }
        OnTabChanged?.Invoke(index);
    }

    /// <summary>Goes back to the tab that was chosen at first.</summary>
    public void ResetTabs() => Select(SelectedIndex);

    private void Measure()
    {
        (_selected, _deselected) = (TabButtonSkin.Of(_tabs[0], "ui/tab-selected"), TabButtonSkin.Of(_tabs[1], "ui/tab-deselected"));
        (UIRect first, UIRect second) = (_tabs[0].Rect, _tabs[1].Rect);
        _left = first.AnchoredPosition.X - first.Width / 2;
        _gap = second.AnchoredPosition.X - second.Width / 2 - (first.AnchoredPosition.X + first.Width / 2);
    }
}
