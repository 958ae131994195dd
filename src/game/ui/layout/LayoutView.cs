using Brenvik;

namespace Tesmer;

/// <summary>A screen built from its table. Its elements are found by their names.</summary>
public sealed class LayoutView
{
    /// <summary>The screen for which the tables are drawn; taller views keep its middle, or an edge where the style says "top" or "bottom".</summary>
    private static readonly Vector2 Screen = new(1080, 1920);

    private readonly Dictionary<string, StageObject> _objects = [];
    private readonly Layout _layout;

    /// <param name="hasBody">Puts everything but the ground into <see cref="Body"/>.</param>
    internal LayoutView(Layout layout, StageObject root, bool hasBody)
    {
        _layout = layout;
        Root = Body = root;
        Root.Rect.Stretch();
        foreach (LayoutElementData element in layout.Elements)
        {
            if (hasBody && Body == Root && !Covers(element))
            {
                Body = new StageObject("body", Root.Transform);
                Body.Rect.Stretch();
            }
            _objects[element.Name] = Build(element);
        }
    }

    public StageObject Root { get; }

    /// <summary>What moves in as one when the screen opens; the ground around it only fades.</summary>
    public StageObject Body { get; private set; }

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

    /// <summary>Shows words that are the same in all languages.</summary>
    public void SetText(string element, object? value) => this[element].GetOrAdd<SetupText>().SetText(value);

    /// <summary>Makes an element a button, if it isn't one yet, and adds what a click does.</summary>
    public CommonButton Button(string element, Action? clicked = null)
    {
        CommonButton button = this[element].GetOrAdd<CommonButton>();
        button.Clicked += clicked;
        return button;
    }

    private StageObject Build(LayoutElementData element)
    {
        StageObject parent = element.In.Length > 0 ? this[element.In] : Body;
        var created = new StageObject(element.Name, parent.Transform);
        Place(created.Rect, element);
        if (element.IsText)
            Write(created.Add<Label>(), element);
        else if (element.Picture.Length > 0 || element.Color != null)
            Paint(created.Add<Image>(), element);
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
        if (element.Picture.Length > 0)
            image.Sprite = Stage.Pictures.Get(element.Picture, shadow: !element.Has("flat"));
        image.Mode = SpriteMode.Sliced;
        image.Color = element.Color ?? Color.White;
        image.FillsWindow = Covers(element);
        if (image.FillsWindow)
            image.Rect.Stretch();
    }

    /// <summary>What is as large as the screen covers all that can be seen, however large the window is.</summary>
    private static bool Covers(LayoutElementData element) => element.Size == Screen && !element.IsText;
}
