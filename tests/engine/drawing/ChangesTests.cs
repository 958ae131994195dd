/*
 * Plays one scene into a window that is kept from frame to frame, makes one change at a time, and
 * compares the window with a second display drawn from the same scene. The scene mixes overlapping
 * squares, a sorting group, a sliced sprite, a clipped text and a blur. The changes run in order
 * and add up, so a later one may need an earlier one: the blur must be on before it can be sharp
 * again.
 */
namespace TootleTown.Tests.Engine;

/// <summary>Only what changes is painted anew; the picture must not show it.</summary>
public sealed class ChangesTests : DrawingTest
{
    /// <summary>
    /// As large as Display, because the two are compared at the same coordinates.
    /// </summary>
    private readonly MemoryDisplay _window = new(Height, Height) { Live = true };

    public override void Dispose()
    {
        base.Dispose();
        _window.Dispose();
    }

    [Fact]
    public void AWindowShowsEachChangeAtOnce()
    {
        SpriteRenderer ground = Square(Red, size: 16);
        SpriteRenderer street = Square(Green.WithAlpha(0.5f), x: 2, order: 1);
        var toy = new StageObject("toy").Add<SortingGroup>();
        toy.SortingOrder = 1;
        SpriteRenderer wheel = Square(Blue, y: -4, parent: toy.Transform);
        SpriteRenderer car = Square(Blue, order: 2);
        // Nothing but edges: all between them is one line, stretched.
        SpriteRenderer sign = Square(Green, x: -3, y: -3);
        Texture edges = Texture.FromPixels("edges", 2, 2, [Red, Green, Blue, Red]);
        sign.Sprite = new Sprite { Name = "sign", Texture = edges, Area = new Bounds(0, 0, 2, 2), Border = Vector4.One, PixelsPerUnit = 1 };
        (sign.Mode, sign.Size) = (SpriteMode.Sliced, new Vector2(7));
        var group = new StageObject("group");
        group.Add<Canvas>();
        Label text = new StageObject("text", group.Transform).Add<Label>();
        (text.Text, text.Size, text.Outline) = ("Go", 300, Blue);
        text.Rect.Size = new Vector2(900, 500);
        var sleeve = text.Object.Add<ClipRect>();
        Square(Green, parent: text.Transform);
        var blur = new StageObject("blur").Add<Blur>();
        blur.SortingOrder = 1;
        (string Name, Action Change)[] changes =
        [
            ("nothing", () => { }),
            ("text", () => text.Text = "Stop"),
            ("layer", () => group.Add<CanvasGroup>().Alpha = 0.5f),
            ("clip", () => sleeve.Radius = 100),
            ("soft focus", () => blur.Factor = 0.5f),
            ("what lies in soft focus", () => ground.Color = Blue),
            ("sharp again", () => blur.Factor = 0),
            ("colour", () => ground.Color = Green),
            ("place", () => street.Transform.LocalPosition = new Vector3(-3, 1, 0)),
            ("something between", () => Square(Red, y: 3, order: 1)),
            ("part of a group", () => wheel.Color = Red),
            ("group", () => toy.Transform.LocalPosition = new Vector3(2, 0, 0)),
            ("another part", () => Square(Green, x: 4, y: -4, parent: toy.Transform)),
            ("hidden", () => wheel.Object.SetActive(false)),
            ("order", () => ground.SortingOrder = 5),
            ("gone", () => ground.Object.DestroyNow()),
            ("camera", () => Camera.Transform.Position = new Vector3(1, 1, 0)),
            ("background", () => Camera.Background = Blue),
        ];
        foreach ((string name, Action change) in changes)
        {
            // For 50 frames the car alone moves, in rounds from -3 to 3, so all else has stood
            // still when the change comes. The last frame, 49, leaves it at -3.
            for (int frame = 0; frame < 50; frame++)
            {
                car.Transform.LocalPosition = new Vector3(frame % 7 - 3, 0, 0);
                Stage.Step(0.02f, _window);
            }
            change();
            Stage.Step(0.02f, _window);
            // Draws the same moment without another step, so neither time nor places can differ
            // between the two pictures.
            Stage.Scenery.Draw(Display);
            // Every fifth pixel each way gives 32 x 32 points; the message names the change after
            // which they differ.
            for (int y = 0; y < Height; y += 5)
                for (int x = 0; x < Height; x += 5)
                    Assert.True(Display.PixelAt(x, y) == _window.PixelAt(x, y), $"{name}: {x}, {y}");
        }
    }
}
