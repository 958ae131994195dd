namespace Tesmer;

/// <summary>A screen built from its table. Its elements are found by their names.</summary>
public sealed class LayoutView
{
    /// <summary>The screen for which the tables are drawn; taller views keep its middle, or an edge where the style says "top" or "bottom".</summary>
    private static readonly Vector2 Screen = new(1080, 1920);

    private readonly Dictionary<string, StageObject> _objects = [];
    private readonly Layout _layout;

    internal LayoutView(Layout layout, Transform parent)
    {
        _layout = layout;
        Root = new StageObject(layout.Name, parent);
        Root.Rect.Stretch();
        foreach (LayoutElementData element in layout.Elements)
            _objects[element.Name] = Build(element);
    }

    public StageObject Root { get; }

    /// <summary>The object of an element.</summary>
    /// <exception cref="KeyNotFoundException">The table has no such element.</exception>
    public StageObject this[string element] =>
        _objects.TryGetValue(element, out StageObject? found)
            ? found
            : throw new KeyNotFoundException($"layouts/{_layout.Name}.tsv has no element '{element}'");

    public bool Has(string element) => _objects.ContainsKey(element);

    public Image Image(string element) => this[element].Get<Image>() ?? throw new KeyNotFoundException($"'{element}' of {_layout.Name} is no picture");

    public Label Label(string element) => this[element].Get<Label>() ?? throw new KeyNotFoundException($"'{element}' of {_layout.Name} is no text");

    /// <summary>Shows a text of the interface in an element, with values in the places of its {0}, {1}.</summary>
    public void SetText(string element, TextID id, params object?[] values) => this[element].GetOrAdd<SetupText>().SetText(id, values);

    /// <summary>Makes an element a button, if it isn't one yet, and adds what a click does.</summary>
    public Button Button(string element, Action? clicked = null)
    {
        Button button = this[element].GetOrAdd<Button>();
        button.Clicked += clicked;
        return button;
    }

    private StageObject Build(LayoutElementData element)
    {
        StageObject parent = element.In.Length > 0 ? this[element.In] : Root;
        var created = new StageObject(element.Name, parent.Transform);
        Place(created.Rect, element);
        if (element.IsText)
            Write(created.Add<Label>(), element);
        else if (element.Picture.Length > 0)
            Paint(created.Add<Image>(), element);
        else if (element.Color is { } color)
            Fill(created.Add<Image>(), color);
        return created;
    }

    private void Place(UIRect rect, LayoutElementData element)
    {
        rect.Size = element.Size;
        rect.Transform.LocalRotation = -element.Turned;
        LayoutElementData? outer = element.In.Length > 0 ? _layout.Elements.First(other => other.Name == element.In) : null;
        float edge = outer != null ? 0 : element.Has("top") ? 1 : element.Has("bottom") ? -1 : 0;
        Vector2 origin = outer?.Place ?? new Vector2(Screen.X / 2, Screen.Y / 2 * (1 - edge));
        rect.Anchor(new Vector2(0.5f, 0.5f + edge / 2));
        rect.AnchoredPosition = new Vector2(element.Place.X - origin.X, origin.Y - element.Place.Y);
    }

    private static void Write(Label label, LayoutElementData element)
    {
        label.TakesPointer = false;
        // The tables tell how high the letters are; a line is higher.
        label.Rect.Height += element.FontSize * 0.4f;
        if (element.TextID is { } id)
            label.Object.Add<SetupText>().SetText(id);
        else
            label.Text = element.Words;
        label.Size = element.FontSize;
        // Other languages need more room: they are written smaller rather than over the edge.
        (label.BestFit, label.MinSize) = (true, element.FontSize * 0.5f);
        label.Color = element.Color ?? Color.White;
        (label.Outline, label.OutlineWidth) = (element.Outline, element.OutlineWidth);
        label.Alignment = element.Has("left") ? TextAnchor.MiddleLeft : element.Has("right") ? TextAnchor.MiddleRight : TextAnchor.MiddleCenter;
        label.Capitals = element.Has("capitals");
        label.LetterSpacing = element.Measure("spacing");
        label.Wrap = element.Has("line");
        if (label.Wrap)
            label.LineHeight = element.Measure("line") / element.FontSize;
    }

    private static void Paint(Image image, LayoutElementData element)
    {
        image.Sprite = Stage.Pictures.Get(element.Picture, shadow: !element.Has("flat"));
        image.Mode = SpriteMode.Sliced;
        image.Color = element.Color ?? Color.White;
    }

    /// <summary>A plain surface. One as large as the screen covers all that can be seen.</summary>
    private static void Fill(Image image, Color color)
    {
        image.Color = color;
        image.FillsWindow = image.Rect.Size == Screen;
        if (image.FillsWindow)
            image.Rect.Stretch();
    }
}
