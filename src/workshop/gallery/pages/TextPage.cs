/*
 * Sets up a page of text samples in bands from top to bottom, with a camera and a canvas of its
 * own. Build registers two named looks first, because ShowLooks fetches Gold by name and the
 * sample in ShowSpans names RedFace; the Show methods then fill their bands independently of one
 * another. Add and Surface place labels and coloured panels by the bounds they are given.
 * ShowInTheWorld alone works without the canvas.
 */
using System.Text.RegularExpressions;
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>Texts: every language of the game, looks, spans, fitting sizes, lines, places and typing.</summary>
internal static class TextPage
{
    /// <summary>The line of the language tables that is shown.</summary>
    private const int Line = 38;

    private static readonly Color _cream = Color.Parse("#FFF6DF");
    private static readonly Color _brown = Color.Parse("#7A3F12");
    private static readonly Color _blue = Color.Parse("#1B2F86");

    public static void Build()
    {
        TextVocabulary.Looks["RedFace"] = new TextLook { Face = Color.Parse("#F03A3F"), Outline = Color.White, OutlineWidth = 0.2f };
        TextVocabulary.Looks["Gold"] = new TextLook
        {
            Face = Color.Parse("#FFF3A8"),
            Foot = Color.Parse("#FFA91F"),
            Outline = Color.Parse("#8A4A00"),
            Shadow = Color.Parse("#5A2E00"),
        };
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#4673f0"));
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = SortingLayer.UI);
        Transform page = canvas.Transform;
        ShowLooks(page);
        ShowLanguages(page);
        ShowSpans(page);
        ShowFits(page);
        ShowPlaces(page);
        ShowInTheWorld();
    }

    private static void ShowLooks(Transform page)
    {
        // Bounds are given as left, bottom, right and top: this one is 620 wide and 140 high, with
        // its centre at -210, 870.
        Label title = Add(page, new Bounds(-520, 800, 100, 940), "Texts", 130);
        title.Look = TextVocabulary.Looks["Gold"];
        title.Alignment = TextAnchor.MiddleLeft;
        Label number = Add(page, new Bounds(60, 800, 520, 940), "0", 92);
        number.Outline = _blue;
        number.Object.Add<Counter>();
        Label pulse = Add(page, new Bounds(-520, 700, -260, 790), "Pulsing", 56);
        pulse.Outline = Color.Parse("#12602F");
        Tween.Scale(pulse.Transform, 1.2f, 0.5f).Repeat(0, yoyo: true);
        Label turned = Add(page, new Bounds(-260, 700, 0, 790), "Turned", 56);
        turned.Outline = Color.Parse("#7E1030");
        turned.Transform.LocalRotation = 8;
        Label fading = Add(page, new Bounds(0, 700, 260, 790), "Fading", 56);
        fading.Outline = Color.Parse("#3E1483");
        Tween.Alpha(fading, 0, 1).Repeat(0, yoyo: true);
        Label soft = Add(page, new Bounds(260, 700, 520, 790), "Shadow", 56);
        (soft.Shadow, soft.ShadowBlur, soft.ShadowOffset) = (Color.Black.WithAlpha(0.55f), 0.15f, new Vector2(0, -0.08f));
    }

    private static void ShowLanguages(Transform page)
    {
        Surface(page, new Bounds(-520, 130, 520, 670), _cream);
        for (int i = 0; i < (int)LanguageType.Limit; i++)
        {
            Label label = Add(page, new Bounds(-500, 0, 500, 40), TextManager.GetText((TextID)Line, (LanguageType)i), 32);
            // Of the bounds above only the size is kept; line i goes to 640 - 43.6 * i. A twelfth
            // line stands at 160.4, while a thirteenth, at 116.8, would lie below the panel, which
            // ends at 130.
            label.Rect.AnchoredPosition = new Vector2(0, 640 - i * 43.6f);
            label.Color = _brown;
        }
    }

    private static void ShowSpans(Transform page)
    {
        Surface(page, new Bounds(-520, -100, 520, 110), Color.White);
        // The name in the material tag must be one that Build has put into Looks.
        Label spans = Add(
            page,
            new Bounds(-500, -100, 500, 110),
            "Some <b>bold</b>, <i>slanted</i> and <u>underlined</u> words, <color=purple>purple</color> or <color=#2FA84A>green</color> ones, "
                + "<size=60>large</size> and <size=28>small</size> ones, <material=\"RedFace\">dressed</material> ones, "
                + "50 <sprite index=ui/icon-coin> and a <tag> that is none.",
            40);
        spans.Color = Color.Parse("#2B3F9E");
        spans.Object.Add<Typist>();
    }

    private static void ShowFits(Transform page)
    {
        for (int i = 0; i < 3; i++)
        {
            // The panels begin at -520, -170 and 180; each is 340 wide, which leaves gaps of 10
            // and ends at 520.
            float left = -520 + 350 * i;
            Surface(page, new Bounds(left, -330, left + 340, -120), _cream);
            // Each begins with size 80 and has the sentence once, twice or five times (i * i + 1),
            // so BestFit has more to fit into the same space.
            Label fit = Add(page, new Bounds(left + 14, -326, left + 326, -124), string.Join(' ', Enumerable.Repeat("This text finds its size.", i * i + 1)), 80);
            fit.BestFit = true;
            fit.Color = _brown;
        }
    }

    private static void ShowPlaces(Transform page)
    {
        var area = new Bounds(-520, -700, 520, -350);
        Surface(page, area, Color.Parse("#2B4DC4"));
        // The labels share one area and only their alignment keeps them apart, so a new anchor
        // value shows up here without further work.
        foreach (TextAnchor place in Enum.GetValues<TextAnchor>())
        {
            // Puts a space before each capital but the first: MiddleLeft becomes Middle Left.
            Label label = Add(page, area, Regex.Replace(place.ToString(), "\\B[A-Z]", " $0"), 38);
            label.Alignment = place;
            label.MarginTop = (int)place < 3 ? 20 : 0;
            label.Outline = _blue;
        }
    }

    private static void ShowInTheWorld()
    {
        // It has no parent, so its position below is in the world's units and not in the canvas's.
        var text = new StageObject("in the world").Add<TextRenderer>();
        text.Text = "in the world";
        text.Size = 90;
        text.Capitals = true;
        text.LetterSpacing = 8;
        text.Outline = Color.Parse("#3E1483");
        text.Transform.LocalPosition = new Vector3(0, -8.2f, 0);
    }

    /// <summary>
    /// The text also names the object. Size and centre come from the area; callers set the rest on
    /// the label they get back.
    /// </summary>
    private static Label Add(Transform page, Bounds area, string text, float size)
    {
        var label = new StageObject(text, page).Add<Label>();
        label.Text = text;
        label.Size = size;
        label.Rect.Size = area.Size;
        label.Rect.AnchoredPosition = area.Center;
        return label;
    }

    /// <summary>
    /// Each caller lays the surface down before it adds the labels that stand on it.
    /// </summary>
    private static void Surface(Transform page, Bounds area, Color color)
    {
        var image = new StageObject("surface", page).Add<Image>();
        image.Color = color;
        image.Rect.Size = area.Size;
        image.Rect.AnchoredPosition = area.Center;
    }
}
