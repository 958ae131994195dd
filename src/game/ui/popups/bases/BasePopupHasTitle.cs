namespace Tesmer;

/// <summary>A popup with a sign at its top edge: the elements "title" and "title board".</summary>
public abstract class BasePopupHasTitle : BasePopup
{
    protected void SetTitle(TextID title, params object?[] values) => View.SetText("title", title, values);

    /// <param name="title">Without one the popup has no sign.</param>
    protected void SetTitle(string title)
    {
        View["title board"].SetActive(title.Length > 0);
        View.SetText("title", title);
    }

    /// <summary>Our server may have written it, which doesn't know how much room there is.</summary>
    protected void SetMessage(string message) => View.SetText("message", View.Label("message").Block.Shorten(message));
}
