/*
 * Build sets up a camera and lays the first 112 pictures whose names start with "board" out in a
 * grid of world sprites.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>The pictures of a folder, side by side.</summary>
internal static class PicturesPage
{
    private const float Cell = 1.35f;
    private const int Columns = 8;
    private const int Rows = 14;

    public static void Build() => Build("board", 0);

    private static void Build(string folder, int page)
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        // Sorting comes before Skip and Take, so that a page holds the same pictures whatever
        // order the names arrive in.
        string[] names = Stage.Pictures.Names.Where(name => name.StartsWith(folder)).Order(StringComparer.Ordinal)
            .Skip(page * Columns * Rows).Take(Columns * Rows).ToArray();
        for (int i = 0; i < names.Length; i++)
        {
            var picture = new StageObject(names[i]).Add<SpriteRenderer>();
            picture.Sprite = Stage.Pictures.Get(names[i]);
            Vector2 size = picture.Sprite.Size;
            // The 0.1 leaves a gap between neighbours. A side of 2.5 units gives a scale of 0.5;
            // small pictures aren't enlarged.
            float scale = MathF.Min(1, (Cell - 0.1f) / MathF.Max(size.X, size.Y));
            picture.Transform.LocalScale = new Vector3(scale, scale, 1);
            picture.Transform.LocalPosition = new Vector3((i % Columns - (Columns - 1) / 2f) * Cell, ((Rows - 1) / 2f - i / Columns) * Cell, 0);
        }
    }
}
