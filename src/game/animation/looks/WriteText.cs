namespace Tesmer.Actions;

/// <summary>Types a text out. All of it is laid out from the start, so no word ever changes its line.</summary>
public sealed class WriteText : ControllerAction<int>
{
    private TextAdapter _textAdapter = null!;

    public static WriteText Create(TextAdapter textAdapter, string text, BaseController<int> lengthController)
    {
        var created = new WriteText();
        created.Construct(textAdapter, text, lengthController);
        return created;
    }

    /// <summary>Types on everything on and below an object that shows a text.</summary>
    public static WriteText Create(StageObject subject, string text, BaseController<int> lengthController) =>
        Create(TextAdapter.Create(subject), text, lengthController);

    /// <param name="lengthController">How many letters are shown.</param>
    public void Construct(TextAdapter textAdapter, string text, BaseController<int> lengthController)
    {
        Construct();
        (_textAdapter, _controller) = (textAdapter, lengthController);
        textAdapter.Text = text;
        Write(0);
    }

    public override void Reset()
    {
        base.Reset();
        Write(0);
    }

    protected override void Write(int value) => _textAdapter.VisibleCount = value;
}
