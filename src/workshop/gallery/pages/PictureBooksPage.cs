/*
 * Lays out buttons that open the tutorial picture books and a spotlight. Build has to run first,
 * because it makes the canvas and the label that the books and their callbacks use. A click passes
 * TutorialFactory.Instance to the entry of its button. For a book, Open creates the popup on that
 * canvas and Construct gives it callbacks from Tell, which write into the label what the popup
 * reported.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>Books of pictures that show the first steps, and a spotlight. No level opens them.</summary>
internal static class PictureBooksPage
{
    private static readonly (string Word, Action<TutorialFactory> Open)[] _books =
    [
        ("steps", static books => Open<TutorialLevel1Popup>(books.TutorialLevel1Popup).Construct(static step => Tell($"picture {step.ToText()}")(), Tell("seen"))),
        ("ambulance", static books => Open<TutorialLevel1Popup2>(books.TutorialLevel1Popup2).Construct(new Vector3(0, 2, 0), Tell("seen"))),
        ("launch pad", static books => Open<TutorialLevel2Popup>(books.TutorialLevel2Popup).Construct(Tell("seen"))),
        ("level 3", static books => Open<TutorialLevel3Popup>(books.TutorialLevel3Popup).Construct(Tell("seen"))),
        ("matching", static books => Open<TutorialMatchingPopup>(books.TutorialMatchingPopup)),
        ("spotlight", ShowLight),
    ];

    private static Label _told = null!;

    public static void Build()
    {
        GameStart.Load();
        Transform canvas = Easel.Canvas("#a2e06e");
        _told = Easel.Text(canvas, "", 0, 860, 1000, 80, 48, outline: "#1b2f86");
        for (int i = 0; i < _books.Length; i++)
        {
            // A copy for each button: the lambda below runs at the click, when i has already
            // reached _books.Length.
            Action<TutorialFactory> open = _books[i].Open;
            Easel.Button(canvas, _books[i].Word, (i % 3 - 1) * 340, 750 - i / 3 * 116, () => open(TutorialFactory.Instance), "blue", "#1b2f86", width: 320);
        }
    }

    /// <summary>
    /// Writes nothing yet: the label is looked up when the callback runs, so the table may be
    /// filled before Build has made it.
    /// </summary>
    private static Callback Tell(string what) => () => _told.Text = what;

    private static T Open<T>(Template book) where T : BaseTutorialPopup => book.Create(_told.Transform.Parent).Get<T>()!;

    /// <summary>The light closes in on a tick, and goes.</summary>
    private static void ShowLight(TutorialFactory things)
    {
        TutorialOverlay light = things.OverlayBlueprint.Create().Get<TutorialOverlay>()!;
        // The tick hangs under the light, so destroying the light takes it away too.
        things.TickBlueprint.Create(light.Transform);
        light.OverlayAlpha = MainGameConfig.Instance.TutorialOverlayEndAlpha;
        Tween.Value(light, 20, 3, 0.4f, light.SetOverlaySize).Ease(EaseType.SineOut);
        Manager.Instance.DelayCall(3, light.Object.Destroy);
    }
}
