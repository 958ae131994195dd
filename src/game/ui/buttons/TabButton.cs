using Tesmer;

namespace Brenvik;

/// <summary>One of the tabs of a popup. While it is chosen its content is shown, and it can't be clicked.</summary>
public sealed class TabButton : Component, IClickButton
{
    /// <summary>Shown while the tab is chosen.</summary>
    public StageObject? Content { get; set; }

    public bool Selected { get; private set; }

    /// <summary>The tab wants to be chosen.</summary>
    public Callback? OnSelectButton { get; set; }

    public void OnClickButton() => SetSelected();

    public void SetSelected()
    {
        if (!Selected)
            OnSelectButton?.Invoke();
    }

    internal void UpdateState(bool selected)
    {
        Selected = selected;
        Object.Get<BaseButton>()!.Interactable = !selected;
        Content?.SetActive(selected);
    }
}
