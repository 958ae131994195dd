namespace Tesmer;

// Operations on the interface. They do nothing for what is missing.
public static partial class ExtensionMethods
{
    private static readonly Vector2[] _corners = new Vector2[4];

    /// <summary>Writes on a button.</summary>
    public static void SetText(this Button? button, string text)
    {
        if (button?.Object.GetInChildren<IText>() is { } label)
            label.Text = text;
    }

    public static void AddListener(this Button? button, Action callback)
    {
        if (button != null)
            button.Clicked += callback;
    }

    /// <summary>Calls back as soon as a finger comes down on an object.</summary>
    public static void AddPointerDown(this StageObject subject, Callback callback) => subject.Add<PointerDown>().AddListener(callback);

    /// <summary>Colours the line around the letters and their shadow, as far as the text has them.</summary>
    public static void SetOutlineColor(this IText text, Color color) => text.Look = text.Look with
    {
        Outline = text.Look.Outline == null ? null : color,
        Shadow = text.Look.Shadow == null ? null : color,
    };

    /// <summary>Shows a sprite in its own size.</summary>
    public static void SetSprite(this Image? image, Sprite? sprite)
    {
        if (image == null)
            return;
        image.Sprite = sprite;
        image.SetNativeSize();
    }

    public static void SetSpriteNotNull(this Image? image, Sprite? sprite, bool asNative = false)
    {
        if (image == null || sprite == null)
            return;
        image.Sprite = sprite;
        if (asNative)
            image.SetNativeSize();
    }

    public static void SetAnchoredPositionX(this UIRect rect, float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };

    public static void SetAnchoredPositionY(this UIRect rect, float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

    public static float GetWidth(this UIRect rect) => rect.Width;

    public static float GetHeight(this UIRect rect) => rect.Height;

    public static void GetSize(this UIRect rect, out float width, out float height) => (width, height) = (rect.Width, rect.Height);

    /// <summary>The edges in the world, by the lower left and the upper right corner.</summary>
    public static void GetAABB(this UIRect rect, out float left, out float top, out float right, out float bottom)
    {
        rect.GetWorldCorners(_corners);
        (left, bottom) = (_corners[0].X, _corners[0].Y);
        (right, top) = (_corners[2].X, _corners[2].Y);
    }

    /// <summary>Moves the edges outwards.</summary>
    public static void Expands(this UIRect rect, float left, float top, float right, float bottom) =>
        rect.AddOffsets(-left, -bottom, right, top);

    public static void AddOffsets(this UIRect rect, float minX, float minY, float maxX, float maxY)
    {
        rect.OffsetMin += new Vector2(minX, minY);
        rect.OffsetMax += new Vector2(maxX, maxY);
    }

    /// <summary>Gives an object a canvas of its own on the layer of the interface, so that it can be lifted over others.</summary>
    public static void OverrideUISortingOrder(this StageObject subject, int sortingOrder)
    {
        Canvas canvas = subject.GetOrAdd<Canvas>();
        (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayer.UI, sortingOrder);
    }

    public static void OverrideUISortingOrder(this Component component, int sortingOrder) => component.Object.OverrideUISortingOrder(sortingOrder);

    /// <summary>How long a clip takes; 0 when there is none of that name.</summary>
    public static float GetLength(this Animator animator, string name) => animator.LengthOf(name);

    public static float GetEndTime(this Curve curve) => curve.Length;
}
