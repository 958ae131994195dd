using Brenvik;

namespace Tesmer;

/// <summary>A screen built from its table. Its elements are found by their names.</summary>
public sealed partial class LayoutView
{
    private readonly Dictionary<string, StageObject> _objects = [];
    private readonly Dictionary<string, StageObject> _missing = [];
    private readonly Layout _layout;

    /// <param name="isPopup">Puts everything but the ground into <see cref="Body"/> and <see cref="Sign"/>.</param>
    internal LayoutView(Layout layout, StageObject root, bool isPopup)
    {
        _layout = layout;
        Root = Body = root;
        Root.Rect.Stretch();
        foreach (LayoutElementData element in layout.Elements)
        {
            if (isPopup && Body == Root && !LayoutBuilder.Covers(element))
                Body = AddLayer("body");
            if (isPopup && Sign == null && element.Has(LayoutStyle.Top))
            {
                Sign = AddLayer("sign");
                Sign.Add<ScrollHandle>();
            }
            _objects[element.Name] = Build(element);
        }
    }

    public StageObject Root { get; }

    /// <summary>What moves in as one when the screen opens; the ground around it only fades.</summary>
    public StageObject Body { get; private set; }

    /// <summary>What hangs from the upper edge of the view above a popup, if anything does.</summary>
    public StageObject? Sign { get; private set; }

    /// <summary>
    /// Whether the table has all buttons and patterns of lists for which code has asked so far. Who opens a screen that waits for them goes
    /// on without it otherwise.
    /// </summary>
    public bool IsUsable { get; private set; } = true;

    /// <summary>The object of an element. One that the table lacks costs no more than itself: an object that nobody sees stands in for it.</summary>
    public StageObject this[string element] =>
        _objects.TryGetValue(element, out StageObject? found) ? found : StandIn(element, $"has no element '{element}'");

    public bool Has(string element) => _objects.ContainsKey(element);

    /// <summary>The objects of all elements whose names begin alike.</summary>
    public IEnumerable<StageObject> Elements(string beginning) => _objects.Where(entry => entry.Key.StartsWith(beginning)).Select(static entry => entry.Value);

    /// <summary>The first element with a word in its style, or none.</summary>
    public string? FindStyle(LayoutStyle word) => _layout.Elements.FirstOrDefault(element => element.Has(word))?.Name;

    public Image Image(string element) => this[element].Get<Image>() ?? StandIn(element, $"has no picture in '{element}'").Get<Image>()!;

    public Label Label(string element) => this[element].Get<Label>() ?? StandIn(element, $"has no text in '{element}'").Get<Label>()!;

    /// <summary>Shows a text of the interface in an element, with values in the places of its {0}, {1}.</summary>
    public void SetText(string element, TextID id, params object?[] values) => TextOf(element).SetText(id, values);

    /// <summary>Shows words that are the same in all languages.</summary>
    public void SetText(string element, object? value) => TextOf(element).SetText(value);

    /// <summary>Lets a board keep its upper edge where it is when its height changes.</summary>
    public void HangFromTop(string element)
    {
        UIRect rect = this[element].Rect;
        rect.AnchoredPosition += new Vector2(0, rect.Height / 2);
        rect.Pivot = new Vector2(0.5f, 1);
    }

    /// <summary>Makes an element a button, if it isn't one yet, and adds what a click does.</summary>
    public CommonButton Button(string element, Action? clicked = null)
    {
        StageObject subject = this[element];
        IsUsable &= Has(element);
        CommonButton? button = subject.Get<CommonButton>();
        if (button == null)
        {
            button = subject.Add<CommonButton>();
            if (ButtonSkin.Fits(subject.Get<Image>()))
                subject.Add<ButtonSkin>();
        }
        button.Clicked += clicked;
        return button;
    }

    /// <summary>Makes an element a field to write in. The text that lies in it shows what is written.</summary>
    public TextField Field(string element)
    {
        StageObject subject = this[element];
        Image frame = Image(element);
        var field = subject.Add<TextField>();
        field.Label = subject.GetInChildren<Label>() ?? StandIn($"text in {element}", $"has no text in '{element}'").Get<Label>()!;
        field.Label.BestFit = false;
        field.FocusChanged += isFocused => frame.Sprite = Stage.Pictures.Get(isFocused ? "ui/text-field-active" : "ui/text-field");
        return field;
    }

    private StageObject Build(LayoutElementData element)
    {
        LayoutElementData? outer = Find(element.In);
        StageObject parent = outer != null ? this[element.In] : element.Has(LayoutStyle.Top) && Sign != null ? Sign : Body;
        return LayoutBuilder.Build(element, outer, parent.Transform);
    }

    private SetupText TextOf(string element) => (this[element].Get<IText>() != null ? this[element] : Label(element).Object).GetOrAdd<SetupText>();

    /// <param name="fault">What is told of the table.</param>
    private StageObject StandIn(string element, string fault)
    {
        if (_missing.TryGetValue(element, out StageObject? known))
            return known;
        Stage.Log.Error($"layouts/{_layout.Name}.tsv {fault}");
        var hidden = new StageObject("missing", Body.Transform);
        hidden.Add<CanvasGroup>(static group => (group.Alpha, group.Interactable, group.BlocksPointer) = (0, false, false));
        var stand = new StageObject(element, hidden.Transform);
        stand.Add<Image>();
        stand.Add<Label>();
        return _missing[element] = stand;
    }

    private StageObject AddLayer(string name)
    {
        var layer = new StageObject(name, Root.Transform);
        layer.Rect.Stretch();
        return layer;
    }
}
