namespace Tesmer;

/// <summary>One hand for all texts of an object: what is set goes to each, what is read is the first one's.</summary>
public sealed class TextAdapter(List<IText> texts)
{
    private readonly TextBlock? _first = texts.Count > 0 ? texts[0].Block : null;

    /// <summary>The object of the first text.</summary>
    public StageObject? StageObject { get; } = texts.Count > 0 ? ((Component)texts[0]).Object : null;

    public string Text
    {
        get => _first?.Text ?? "";
        set => texts.ForEach(text => text.Text = value);
    }

    public TextAnchor Anchor
    {
        get => _first?.Alignment ?? TextAnchor.UpperLeft;
        set => texts.ForEach(text => text.Alignment = value);
    }

    /// <summary>Whether the letters become smaller when there is no room for them.</summary>
    public bool ResizeEnabled
    {
        get => _first?.BestFit ?? false;
        set => texts.ForEach(text => text.BestFit = value);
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
    public int LetterCount => _first?.LetterCount ?? 0;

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
}
