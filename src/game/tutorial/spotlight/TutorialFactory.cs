namespace Tesmer;

/// <summary>The things that lessons, hints and demonstrations are made of.</summary>
public sealed class TutorialFactory : SingletonTableAsset<TutorialFactory>
{
    private const int AboveOverlay = SortingOrders.UIAboveTutorialOverlay;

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

    /// <summary>The shade with a lit hole.</summary>
    public Template RectOverlayBlueprint { get; } = new("tutorial overlay", static root => root.Add<TutorialRectOverlay>(overlay =>
    {
        (overlay.SortingLayer, overlay.SortingOrder) = (SortingLayer.UI, SortingOrders.TutorialOverlay);
        overlay.Construct(Stage.Pictures.Get("ui/tutorial-overlay"));
    }));

    /// <summary>A hand whose fingertip is its point. Its animator knows how to tap.</summary>
    public Template HandBlueprint { get; } = new("tutorial hand", static root =>
    {
        AddPicture("Ring", "effects/ring", AboveOverlay).SetActive(false);
        AddPicture("Hand", "effects/hand-point", AboveOverlay + 1);
        root.Add<Animator>(animator => animator.Clips = MotionFile.Load("motion/clips/hand.curves").Clips);

        StageObject AddPicture(string name, string picture, int order)
        {
            var part = new StageObject(name, root.Transform);
            part.Add<SpriteRenderer>(renderer => Dress(renderer, picture, order));
            return part;
        }
    });

    /// <summary>Points up.</summary>
    public Template ArrowBlueprint { get; } = new("tutorial arrow", static root =>
        root.Add<SpriteRenderer>(renderer => Dress(renderer, "effects/tutorial-arrow", AboveOverlay)));

    /// <summary>Marks a cell where nothing can be sent.</summary>
    public Template WrongActionBlueprint { get; } = new("wrong move", static root =>
        root.Add<SpriteRenderer>(renderer => Dress(renderer, "effects/wrong-move", AboveOverlay)));

    private static Template Book<T>() where T : BaseTutorialPopup, new() => new(typeof(T).Name, static root =>
    {
        root.Rect.Stretch();
        root.Add<T>();
    });

    private static void Dress(SpriteRenderer renderer, string picture, int order) =>
        (renderer.Sprite, renderer.SortingLayer, renderer.SortingOrder) = (Stage.Pictures.Get(picture), SortingLayer.UI, order);
}
