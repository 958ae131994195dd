namespace Tesmer;

/// <summary>A popup with a sign at its top edge: the elements "title" and "title board".</summary>
public abstract class BasePopupHasTitle : BasePopup
{
    protected void SetTitle(TextID title, params object?[] values) => View.SetText("title", title, values);

    protected void SetTitle(string title) => View.SetText("title", title);
}
