namespace Tesmer;

/// <summary>One hand for all texts of an object: what is set goes to each, what is read is the first one's.</summary>
public sealed class TextAdapter(params List<IText> texts)
{
    private readonly IText? _first = texts.Count > 0 ? texts[0] : null;

    /// <summary>The object of the first text.</summary>
    public StageObject? StageObject => (_first as Component)?.Object;

    public string Text
    {
        get => _first?.Text ?? "";
        set => texts.ForEach(text => text.Text = value);
    }

    /// <summary>Width and height that the text takes.</summary>
    public Vector2 TextSize => _first?.TextSize ?? Vector2.Zero;

    public TextAnchor Anchor
    {
        get => _first?.Alignment ?? TextAnchor.UpperLeft;
        set => texts.ForEach(text => text.Alignment = value);
    }

    public float FontSize
    {
        get => _first?.Size ?? 0;
        set => texts.ForEach(text => text.Size = value);
    }

    /// <summary>Whether the letters become smaller when there is no room for them.</summary>
    public bool ResizeEnabled
    {
        get => _first?.BestFit ?? false;
        set => texts.ForEach(text => text.BestFit = value);
    }

    /// <summary>Whether long lines are broken.</summary>
    public bool WrappingEnabled
    {
        get => _first?.Wrap ?? false;
        set => texts.ForEach(text => text.Wrap = value);
    }

    public Color Color
    {
        get => _first switch { Label label => label.Color, TextRenderer renderer => renderer.Color, _ => Color.Clear };
        set => texts.ForEach(text =>
        {
            if (text is Label label)
                label.Color = value;
            else
                ((TextRenderer)text).Color = value;
        });
    }

    /// <summary>Free above the text, in its box.</summary>
    public float MarginTop
    {
        get => _first?.MarginTop ?? 0;
        set => texts.ForEach(text => text.MarginTop = value);
    }

    /// <summary>How many letters are shown, from the first.</summary>
    public int VisibleCount
    {
        get => _first?.VisibleCount ?? 0;
        set
        {
            foreach (IText text in texts)
                text.VisibleCount = value;
        }
    }

    /// <summary>How many letters there are. A picture counts as one.</summary>
    public int LetterCount => _first?.Block.LetterCount ?? 0;

    /// <summary>All texts of some kinds on and below an object, switched on or off.</summary>
    public static TextAdapter Create(StageObject subject, TextType textType = TextType.All)
    {
        var texts = new List<IText>();
        subject.TraverseComponentsInChildren<IText>(text =>
        {
            if (textType.HasFlag(text is Label ? TextType.UIText : TextType.TextMesh))
                texts.Add(text);
        });
        return new TextAdapter(texts);
    }

    /// <summary>Shows a text of the interface, which follows the player's language.</summary>
    public void SetText(TextID textID) => texts.ForEach(text => text.SetText(textID));

    public void SetText(int value) => Text = value.ToText();

    /// <summary>A text with a line feed wherever the first component would begin a new line in a box.</summary>
    public string GetTextWithLineEnding(string text, float contentWidth, float contentHeight) =>
        _first?.GetTextWithLineEnding(text, contentWidth, contentHeight) ?? text;
}
