using Brenvik;

namespace Tesmer;

/// <summary>A titled popup with tabs: the elements "tab 1", "tab 2" and so on, on the upper edge of "page board".</summary>
public abstract class BasePopupHasTabs : BasePopupHasTitle
{
    protected TabGroup Tabs { get; private set; } = null!;

    /// <summary>What belongs to a tab: the object that is shown while it is chosen, or none.</summary>
    /// <param name="index">From 0.</param>
    protected abstract StageObject? GetContent(int index);

    /// <summary>Another tab was chosen.</summary>
    protected virtual void OnTabChanged(int index)
    {
    }

    protected override void OnCreate()
    {
        Tabs = Object.Add<TabGroup>(group => group.Board = View["page board"].Rect);
        for (int i = 1; View.Has($"tab {i.ToText()}"); i++)
            Tabs.Add(View.Button($"tab {i.ToText()}"), GetContent(i - 1));
        Tabs.ResetTabs();
        Tabs.OnTabChanged = OnTabChanged;
    }
}
