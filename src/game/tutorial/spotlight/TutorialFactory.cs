namespace Tesmer;

/// <summary>The things that lessons, hints and demonstrations are made of.</summary>
public sealed class TutorialFactory : SingletonTableAsset<TutorialFactory>
{
    private const int AboveOverlay = SortingOrders.UIAboveTutorialOverlay;

    /// <summary>Hints lie over everything on the board, and below the popups.</summary>
    private const int AboveBoard = SortingOrders.MaxObjectAbove + 1;

    /// <summary>The bubble, on a canvas.</summary>
    public Template TutorialPopup { get; } = new("tutorial popup", static root =>
    {
        root.Rect.Stretch();
        root.Add<TutorialPopup>();
    });

    // Picture books, on a canvas. Whoever opens one constructs it.

    public Template TutorialLevel1Popup { get; } = Book<TutorialLevel1Popup>();
    public Template TutorialLevel1Popup2 { get; } = Book<TutorialLevel1Popup2>();
    public Template TutorialLevel2Popup { get; } = Book<TutorialLevel2Popup>();
    public Template TutorialLevel3Popup { get; } = Book<TutorialLevel3Popup>();
    public Template TutorialMatchingPopup { get; } = Book<TutorialMatchingPopup>();

    /// <summary>A demonstration of an element, over the level.</summary>
    public Template InfoBlueprint { get; } = new("Demonstration", static root => root.Add<Info>());

    /// <summary>The shade with a round light.</summary>
    public Template OverlayBlueprint { get; } = Shade<TutorialOverlay>("spotlight", "ui/tutorial-light");

    /// <summary>The shade with a lit hole in a frame.</summary>
    public Template RectOverlayBlueprint { get; } = Shade<TutorialRectOverlay>("tutorial overlay", "ui/tutorial-overlay");

    /// <summary>A hand whose fingertip is its point. Its animator knows how to tap.</summary>
    public Template HandBlueprint { get; } = Hand("tutorial hand", SortingLayer.UI, AboveOverlay);

    /// <summary>A launch pad's arrow over the shade: from here.</summary>
    public Template DeployBlueprint { get; } = Mark("pad arrow", "board/deployer-arrow");

    /// <summary>The hand of a hint on the board.</summary>
    public Template DeployTouchBlueprint { get; } = Hand("Pointer", SortingLayer.Default, AboveBoard + 1);

    /// <summary>Lights up a lane.</summary>
    public Template DeployHighlightBlueprint { get; } = new("DeployHighlight", static root => root.Add<DeployHighlight>());

    /// <summary>The car of a hint, not yet seen.</summary>
    public Template HintCarBlueprint { get; } = new("Car", static root =>
        root.Add<SpriteRenderer>(static renderer => (renderer.SortingOrder, renderer.Color) = (AboveBoard, Color.Clear)));

    /// <summary>That was right.</summary>
    public Template TickBlueprint { get; } = Mark("tick", "ui/tick");

    /// <summary>Marks a cell where nothing can be sent.</summary>
    public Template WrongActionBlueprint { get; } = Mark("wrong move", "effects/wrong-move");

    /// <summary>Points up.</summary>
    public Template ArrowBlueprint { get; } = Mark("tutorial arrow", "effects/tutorial-arrow");

    private static Template Book<T>() where T : BaseTutorialPopup, new() => new(typeof(T).Name, static root =>
    {
        root.Rect.Stretch();
        root.Add<T>();
    });

    private static Template Shade<T>(string name, string picture) where T : TutorialOverlay, new() => new(name, root => root.Add<T>(overlay =>
    {
        (overlay.SortingLayer, overlay.SortingOrder) = (SortingLayer.UI, SortingOrders.TutorialOverlay);
        overlay.Construct(Stage.Pictures.Get(picture));
    }));

    private static Template Hand(string name, SortingLayer layer, int order) => new(name, root =>
    {
        AddPicture("Ring", "effects/ring", order).SetActive(false);
        AddPicture("Hand", "effects/hand-point", order + 1);
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/hand.curves").Clips);

        StageObject AddPicture(string part, string picture, int partOrder)
        {
            var added = new StageObject(part, root.Transform);
            added.Add<SpriteRenderer>(renderer => Dress(renderer, picture, layer, partOrder));
            return added;
        }
    });

    private static Template Mark(string name, string picture) =>
        new(name, root => root.Add<SpriteRenderer>(renderer => Dress(renderer, picture, SortingLayer.UI, AboveOverlay)));

    private static void Dress(SpriteRenderer renderer, string picture, SortingLayer layer, int order) =>
        (renderer.Sprite, renderer.SortingLayer, renderer.SortingOrder) = (Stage.Pictures.Get(picture), layer, order);
}
