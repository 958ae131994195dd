namespace Tesmer;

/// <summary>Makes objects of the lines of a screen's table.</summary>
internal static class LayoutBuilder
{
    /// <summary>The screen for which the tables are drawn; taller views keep its middle, or an edge where the style says "top" or "bottom".</summary>
    private static readonly Vector2 _screen = new(1080, 1920);

    /// <summary>Words of the style that bring an element to life, and what they add to it. The number behind the word goes along.</summary>
    private static readonly (LayoutStyle Word, Action<StageObject, float> Add)[] _styles =
    [
        (LayoutStyle.Turns, static (subject, seconds) => subject.Add<RotateObject>().Speed = -360 / seconds),
        (LayoutStyle.Breathes, static (subject, percent) => subject.Add<Breathing>().Depth = percent / 100),
        (LayoutStyle.Swings, static (subject, degrees) => subject.Add<Swinging>().Angle = degrees),
        (LayoutStyle.Sparkles, static (subject, _) => AddSparkles(subject)),
        (LayoutStyle.Widens, static (subject, width) => subject.Add<WideningBoard>().Widest = width),
        (LayoutStyle.Row, AddRow),
    ];

    /// <summary>The still pictures whose places are taken by living people.</summary>
    private static readonly Dictionary<string, (CharacterType Character, CharacterAnimation Mood)> _people =
        (from character in Enumerable.Range(0, (int)CharacterType.limit).Select(static index => (CharacterType)index)
         from mood in Enum.GetValues<CharacterAnimation>()
         where mood != CharacterAnimation.Non
         select (character, mood)).ToDictionary(static person => "characters/" + person.character.ToPicture(person.mood));

    private const float CaptionLineHeight = 1;

    /// <summary>What a line needs in all scripts, in parts of its letters' size.</summary>
    private const float TextLineHeight = 1.5f;

    /// <summary>Free at both ends of a row.</summary>
    private const float RowMargin = 32;

    /// <summary>What is as large as the screen covers all that can be seen, however large the window is.</summary>
    public static bool Covers(LayoutElementData element) => element.Size == _screen && !element.IsText;

    /// <param name="outer">The element in which it lies, or none.</param>
    public static StageObject Build(LayoutElementData element, LayoutElementData? outer, Transform parent)
    {
        var created = new StageObject(element.Name, element.Has(LayoutStyle.Inside) ? AddWindow(element, parent) : parent);
        Place(created.Rect, element, outer);
        Fill(created, element, outer);
        return created;
    }

    /// <summary>Gives an object the looks of an element.</summary>
    public static void Fill(StageObject created, LayoutElementData element, LayoutElementData? outer)
    {
        if (element.IsText)
            Write(created.Add<Label>(), element, isCaption: outer != null && outer.Name.EndsWith("button") && !outer.Has(LayoutStyle.Row));
        else if (element.Picture.Length > 0 || element.Color != null)
            Paint(created.Add<Image>(), element);
        if (element.IsText && outer?.Has(LayoutStyle.Row) == true)
            created.Add<LayoutElement>();
        foreach ((LayoutStyle word, Action<StageObject, float> add) in _styles)
            if (element.Has(word))
                add(created, element.Measure(word));
    }

    public static void Place(UIRect rect, LayoutElementData element, LayoutElementData? outer)
    {
        rect.Size = element.Size;
        rect.Transform.LocalRotation = -element.Turned;
        float edge = outer != null ? 0 : element.Has(LayoutStyle.Top) ? 1 : element.Has(LayoutStyle.Bottom) ? -1 : 0;
        Vector2 origin = outer?.Place ?? new Vector2(_screen.X / 2, _screen.Y / 2 * (1 - edge));
        rect.Anchor(new Vector2(0.5f, 0.5f + edge / 2));
        rect.AnchoredPosition = new Vector2(element.Place.X - origin.X, origin.Y - element.Place.Y);
    }

    private static void AddSparkles(StageObject subject)
    {
        StageObject sparkles = EffectFactory.Instance.EffectStarUIAround.Create(subject.Transform);
        sparkles.GetInChildren<ParticleSystem>()!.ShapeSize = subject.Rect.Size * 0.92f;
    }

    /// <summary>Lets an element be seen only inside the board in which it lies: "inside 12 corner 33" tells the margin and the corners.</summary>
    private static Transform AddWindow(LayoutElementData element, Transform board)
    {
        float margin = element.Measure(LayoutStyle.Inside);
        // Letters reach below and above the line on which they stand: a low board may not cut them.
        float height = element.IsText ? Math.Clamp((board.Object.Rect.Height - element.FontSize * TextLineHeight) / 2, 0, margin) : margin;
        var window = new StageObject(element.Name + " window", board);
        window.Rect.Stretch(margin, height, margin, height);
        window.Add<ClipRect>().Radius = element.Measure(LayoutStyle.Corner);
        return window.Transform;
    }

    /// <summary>Keeps all that lies in an element together in its middle.</summary>
    private static void AddRow(StageObject subject, float spacing) => subject.Add<LineLayout>(row =>
    {
        row.Padding = new Margins(RowMargin, 0, RowMargin, 0);
        (row.Spacing, row.Alignment, row.ControlsLength) = (spacing, TextAnchor.MiddleCenter, true);
    });

    /// <param name="isCaption">Whether it is written on a button: there two lines are better than tiny letters.</param>
    private static void Write(Label label, LayoutElementData element, bool isCaption)
    {
        label.TakesPointer = false;
        // The tables tell how high the letters are; a line is higher.
        label.Rect.Height += element.FontSize * 0.4f;
        if (element.TextID is { } id)
            label.SetText(id);
        else
            label.Text = element.Words;
        label.Size = element.FontSize;
        // Other languages need more room: they are written smaller rather than over the edge.
        (label.BestFit, label.MinSize) = (true, element.FontSize * 0.5f);
        label.Color = element.Color ?? Color.White;
        (label.Outline, label.OutlineWidth) = (element.Outline, element.OutlineWidth);
        label.Alignment = element.Has(LayoutStyle.Left) ? TextAnchor.MiddleLeft : element.Has(LayoutStyle.Right) ? TextAnchor.MiddleRight : TextAnchor.MiddleCenter;
        label.Capitals = element.Has(LayoutStyle.Capitals);
        label.LetterSpacing = element.Measure(LayoutStyle.Spacing);
        label.Wrap = isCaption || element.Has(LayoutStyle.Line);
        if (!label.Wrap)
            return;
        label.LineHeight = element.Has(LayoutStyle.Line) ? element.Measure(LayoutStyle.Line) / element.FontSize : CaptionLineHeight;
        label.Block.Balanced = true;
    }

    private static void Paint(Image image, LayoutElementData element)
    {
        image.Sprite = element.GetSprite();
        image.Mode = element.Has(LayoutStyle.Tiled) ? SpriteMode.Tiled : SpriteMode.Sliced;
        image.Color = element.Color ?? Color.White;
        image.TakesPointer = !element.Has(LayoutStyle.Inside);
        if (element.Has(LayoutStyle.Touch))
            image.Reach = (element.Measure(LayoutStyle.Touch) - element.Size.X) / 2;
        bool covers = Covers(element);
        image.FillsWindow = covers || element.Has(LayoutStyle.Wide);
        // Light would end at the edges of the view.
        image.CrossesWindow = element.Has(LayoutStyle.Turns);
        if (covers)
            image.Rect.Stretch();
        if (_people.TryGetValue(element.Picture, out var person))
            SetCharacterSkeleton.Replace(image, person.Character, person.Mood);
    }
}
