using System.Collections.ObjectModel;
using Brenvik;

namespace Tesmer;

// An element with everything in it is a pattern, too: for the rows of long lists and for things that come in numbers.
public sealed partial class LayoutView
{
    /// <summary>A copy of an element. What lies in it is found without its name: "place 4 name" becomes "name".</summary>
    private LayoutView(Layout layout, LayoutElementData pattern, StageObject root)
    {
        _layout = layout;
        Root = Body = root;
        root.Rect.Size = pattern.Size;
        LayoutBuilder.Fill(root, pattern, null);
        var inside = new Dictionary<string, StageObject> { [pattern.Name] = root };
        foreach (LayoutElementData element in layout.Elements)
            if (inside.TryGetValue(element.In, out StageObject? parent))
                inside[element.Name] = _objects[NameInside(element, pattern)] = LayoutBuilder.Build(element, Find(element.In), parent.Transform);
    }

    /// <summary>Makes a long list. Only the rows in sight exist.</summary>
    /// <param name="area">The element in which it is seen.</param>
    /// <param name="row">The element that becomes the rows. It stands in the table as one of them and is hidden.</param>
    /// <param name="step">From row to row.</param>
    /// <param name="fill">Fills a row whenever it comes into sight.</param>
    public ListView List(string area, string row, float step, Action<int, LayoutView> fill)
    {
        LayoutElementData pattern = FindPattern(row);
        this[row].SetActive(false);
        StageObject window = this[area];
        var view = window.Add<ScrollView>(added => added.Content = AddContent(window, pattern.Size.X, FindPattern(area).Measure(LayoutStyle.Corner)));
        float gap = step - pattern.Size.Y;
        return window.Add<ListView>(list =>
        {
            (list.View, list.Spacing, list.Margin) = (view, gap, gap / 2);
            list.Row = new Template(row, root => root.Add<Copy>().View = new LayoutView(_layout, pattern, root));
            list.Fill = (index, shown) => fill(index, shown.Get<Copy>()!.View);
        });
    }

    /// <summary>Lets an element be shown as often as there are things to show.</summary>
    /// <param name="step">From one to the next, and from row to row.</param>
    /// <param name="perRow">How many stand side by side.</param>
    public ItemsCreator Items(string element, Vector2 step, int perRow = int.MaxValue)
    {
        LayoutElementData pattern = FindPattern(element);
        Transform parent = this[element].Transform.Parent!;
        // It goes at the end of the frame, and the frame is drawn before.
        this[element].Transform.LocalScale = Vector3.Zero;
        this[element].Destroy();
        return new ItemsCreator(Create(), Create) { Step = step, MaxItemInGroup = perRow };

        LayoutView Create()
        {
            var root = new StageObject(element, parent);
            LayoutBuilder.Place(root.Rect, pattern, Find(pattern.In));
            return new LayoutView(_layout, pattern, root);
        }
    }

    private static string NameInside(LayoutElementData element, LayoutElementData pattern) =>
        element.Name.StartsWith(pattern.Name) ? element.Name[pattern.Name.Length..].Trim() : element.Name;

    private static UIRect AddContent(StageObject window, float width, float radius)
    {
        // Fingers between the rows move the list, too.
        window.GetOrAdd<Image>().Color = Color.Clear;
        window.Add<ClipRect>().Radius = radius;
        UIRect content = new StageObject("rows", window.Transform).Rect;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        (content.SizeDelta, content.AnchoredPosition) = (new Vector2(width - window.Rect.Width, 0), Vector2.Zero);
        return content;
    }

    /// <summary>An element to be copied. One that is missing has copies in which there is nothing.</summary>
    private LayoutElementData FindPattern(string element)
    {
        IsUsable &= Has(element);
        return Find(element) ?? new LayoutElementData(element, "", "", default, default, 0, null, "", 0, null, null, 0, ReadOnlyDictionary<LayoutStyle, float>.Empty);
    }

    private LayoutElementData? Find(string element) => _layout.Elements.FirstOrDefault(other => other.Name == element);

    /// <summary>Keeps the elements of a row together with its object.</summary>
    private sealed class Copy : Component
    {
        public LayoutView View { get; set; } = null!;
    }
}
