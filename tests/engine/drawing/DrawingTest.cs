namespace TootleTown.Tests.Engine;

/// <summary>A window of 16 units in each direction, with ten pixels to a unit. Its view is the middle, nine units wide.</summary>
public abstract class DrawingTest : StageTest
{
    protected const int Height = 160;

    protected static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    protected DrawingTest(int width = Height)
    {
        Display = new MemoryDisplay(width, Height);
        Stage.Screen.Resize(width, Height);
        Camera = new StageObject("camera").Add<Camera>();
        Camera.Size = 8;
    }

    protected MemoryDisplay Display { get; }

    protected Camera Camera { get; }

    public override void Dispose()
    {
        base.Dispose();
        Display.Dispose();
    }

    /// <summary>A plain square.</summary>
    protected static SpriteRenderer Square(Color color, float x = 0, float y = 0, float size = 2, int order = 0, Transform? parent = null)
    {
        var renderer = new StageObject("square", parent).Add<SpriteRenderer>();
        (renderer.Sprite, renderer.Color, renderer.SortingOrder) = (Sprite.Whole(Texture.White, pixelsPerUnit: 1), color, order);
        renderer.Size = new Vector2(size);
        renderer.Transform.LocalPosition = new Vector3(x, y, 0);
        return renderer;
    }

    /// <summary>Draws a frame.</summary>
    protected void Draw() => Stage.Step(0.02f, Display);

    /// <summary>The colour of the pixel around a point of the world, in the frame drawn last.</summary>
    protected Color At(float x, float y) => Display.PixelAt((int)(Display.Width / 2f + x * 10), (int)(Height / 2f - y * 10));

    protected Color DrawnAt(float x, float y)
    {
        Draw();
        return At(x, y);
    }
}
