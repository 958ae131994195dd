/*
 * Opens an exhibition of meshes, lines and a trail. Checkers collects the quads of AddQuad in
 * lists and sets its mesh once; Wave works out the whole cloth anew at each step of a tween and
 * sets the same mesh again. Corners and uvs run in parallel, one uv for each corner, and the
 * triangles index into both, so the three must be changed together.
 */
using static TootleTown.Workshop.Pages.Exhibition;

namespace TootleTown.Workshop.Pages;

/// <summary>Meshes of our own making, lines and trails.</summary>
internal static class MeshesPage
{
    public static void Build() => Open("Meshes and lines", "#a2e06e",
    [
        ("a field of quads", place =>
        {
            var field = new StageObject("field", place).Add<MeshRenderer>();
            Sprite light = Stage.Pictures.Get("board/road-light"), dark = Stage.Pictures.Get("board/road-dark");
            // The material has a single texture, so both sprites must lie in the same one; light
            // and dark cells differ by their uvs alone.
            field.Material.Texture = light.Texture;
            field.Mesh = Checkers(light, dark, 5, 0.56f);
        }),
        ("rewritten every frame", place =>
        {
            var flag = new StageObject("flag", place).Add<MeshRenderer>();
            Sprite picture = Stage.Pictures.Get("map/zone-harbour");
            flag.Material.Texture = picture.Texture;
            flag.Mesh = new Mesh();
            // A full turn of the phase brings the sine back to its start, so the repeat has no
            // jump.
            Tween.Value(flag, 0, MathF.Tau, 2, phase => Wave(flag.Mesh, picture.InsideUV, phase)).Repeat();
        }),
        ("lines", place =>
        {
            for (int i = 0; i < 3; i++)
            {
                var line = new StageObject("line", place).Add<LineRenderer>();
                (line.InWorld, line.StartWidth, line.EndWidth) = (false, 0.02f + i * 0.1f, 0.05f + i * 0.15f);
                (line.StartColor, line.EndColor) = (Color.Parse("#f03a3f"), Color.Parse("#ffc421"));
                line.SetPositions([new(-1.3f, 0.9f - i * 0.9f), new(-0.5f, 1.3f - i * 0.9f), new(0.2f, 0.7f - i * 0.9f), new(1.3f, 1.2f - i * 0.9f)]);
            }
        }),
        ("a running texture", place =>
        {
            var road = new StageObject("road", place).Add<LineRenderer>();
            (road.InWorld, road.StartWidth, road.EndWidth) = (false, 0.5f, 0.5f);
            (Color asphalt, Color paint) = (Color.Parse("#8f9cc0"), Color.White);
            road.Material.Texture = Texture.FromPixels("dashes", 8, 5, Dashes(asphalt, paint), repeats: true);
            // 25 points for 24 steps: the last falls on the first and closes the ring.
            var points = new Vector2[25];
            for (int i = 0; i < points.Length; i++)
                points[i] = 1.1f * new Vector2(MathF.Cos(i * MathF.Tau / 24), MathF.Sin(i * MathF.Tau / 24));
            road.SetPositions(points);
            // Moves the dashes by one whole texture, which ends where it began; this needs a
            // texture that repeats.
            Tween.Value(road, 0, 1, 4, part => road.Material.TextureOffset = new Vector2(part, 0)).Repeat();
        }),
        ("lightning", place => new StageObject("bolt", place).Add<Lightning>()),
        ("a trail", place =>
        {
            SpriteRenderer car = Show(place, "board/car-yellow-side", order: 1);
            var trail = car.Object.Add<TrailRenderer>();
            (trail.Duration, trail.StartWidth, trail.EndWidth) = (0.9f, 0.5f, 0.1f);
            (trail.StartColor, trail.EndColor) = (Color.Parse("#ffffffc0"), Color.Parse("#ffffff00"));
            // While x swings once, y swings twice, which makes a figure of eight.
            Tween.Value(car, 0, MathF.Tau, 2.5f, angle =>
                car.Transform.LocalPosition = new Vector3(MathF.Cos(angle), MathF.Sin(2 * angle) * 0.8f, 0)).Repeat();
        }),
    ]);

    /// <summary>Cells of two kinds by turns, all from one page of pictures.</summary>
    private static Mesh Checkers(Sprite light, Sprite dark, int side, float cell)
    {
        List<Vector2> corners = [], uvs = [];
        List<int> triangles = [];
        for (int i = 0; i < side * side; i++)
        {
            // Centres the field on its parent: with side 5 and cell 0.56 the first middle is (-2,
            // -2) * 0.56 = (-1.12, -1.12).
            Vector2 middle = new Vector2(i % side - (side - 1) / 2f, i / side - (side - 1) / 2f) * cell;
            AddQuad(Bounds.FromCenter(middle, new Vector2(cell)), ((i % side + i / side) % 2 == 0 ? light : dark).InsideUV, corners, uvs, triangles);
        }
        var mesh = new Mesh();
        mesh.Set(corners.ToArray(), uvs.ToArray(), triangles.ToArray());
        return mesh;
    }

    private static void AddQuad(Bounds place, Bounds uv, List<Vector2> corners, List<Vector2> uvs, List<int> triangles)
    {
        // Indices count from the corners already in the list, so this must be read before new ones
        // are added; the second quad starts at 4.
        int first = corners.Count;
        corners.AddRange([new(place.Left, place.Bottom), new(place.Left, place.Top), new(place.Right, place.Bottom), new(place.Right, place.Top)]);
        uvs.AddRange([new(uv.Left, uv.Bottom), new(uv.Left, uv.Top), new(uv.Right, uv.Bottom), new(uv.Right, uv.Top)]);
        triangles.AddRange([first, first + 1, first + 2, first + 2, first + 1, first + 3]);
    }

    /// <summary>A picture on a waving cloth.</summary>
    private static void Wave(Mesh mesh, Bounds picture, float phase)
    {
        const int columns = 24;
        // 24 strips have 25 edges of two corners, 50 in all, and need 24 * 6 = 144 indices.
        Span<Vector2> corners = stackalloc Vector2[(columns + 1) * 2];
        Span<Vector2> uvs = stackalloc Vector2[corners.Length];
        Span<int> triangles = stackalloc int[columns * 6];
        for (int i = 0; i <= columns; i++)
        {
            float part = i / (float)columns;
            // The last factor, part, holds the left edge still and lets the right one move by up
            // to 0.25 either way.
            float lift = MathF.Sin(part * 7 - phase) * 0.25f * part;
            (corners[i * 2], corners[i * 2 + 1]) = (new Vector2(part * 2.8f - 1.4f, lift - 0.9f), new Vector2(part * 2.8f - 1.4f, lift + 0.9f));
            float u = picture.Left + picture.Width * part;
            (uvs[i * 2], uvs[i * 2 + 1]) = (new Vector2(u, picture.Bottom + picture.Height * 0.2f), new Vector2(u, picture.Top - picture.Height * 0.2f));
            // The last edge closes the strip before it and starts none of its own.
            if (i < columns)
                ((ReadOnlySpan<int>)[i * 2, i * 2 + 1, i * 2 + 2, i * 2 + 2, i * 2 + 1, i * 2 + 3]).CopyTo(triangles[(i * 6)..]);
        }
        mesh.Set(corners, uvs, triangles);
    }

    /// <summary>Four dashes on a road, eight texels long and five wide.</summary>
    private static Color[] Dashes(Color road, Color paint)
    {
        var pixels = new Color[8 * 5];
        // Rows 0 and 4 are painted through; row 2 has paint at its even texels, four of the eight.
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = i / 8 is 0 or 4 || (i / 8 == 2 && i % 2 == 0) ? paint : road;
        return pixels;
    }
}
