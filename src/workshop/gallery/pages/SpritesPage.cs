/*
 * Fills a page with exhibits of what a sprite renderer can do. Build passes Open a list of names
 * and functions; each function shows its sprites at the place it is given, and those that move
 * hand Swing a function that sets a property from the changing part. Fill serves the last two
 * exhibits, which differ only in the sides they fill from.
 */
using static TootleTown.Workshop.Pages.Exhibition;

namespace TootleTown.Workshop.Pages;

/// <summary>All that a sprite in the world can do: mirrored, tinted, in other sizes, in slices, in tiles, filled.</summary>
internal static class SpritesPage
{
    public static void Build() => Open("Sprites", "#8fc7f2",
    [
        ("mirrored", place =>
        {
            Show(place, "board/car-red-side", 0, 0.65f);
            Show(place, "board/car-red-side", 0, -0.65f).FlipX = true;
        }),
        ("tinted", place =>
        {
            string[] colors = ["#ffffff", "#ff70b3", "#ffc421", "#57d936"];
            // i / 2 is a whole number, so the four stars make two rows of two: the last, i = 3,
            // stands at 0.5, -0.5.
            for (int i = 0; i < colors.Length; i++)
                Show(place, "effects/star", i % 2 - 0.5f, 0.5f - i / 2).Color = Color.Parse(colors[i]);
        }),
        ("seen through", place =>
        {
            Show(place, "board/car-green-down", -0.3f);
            SpriteRenderer ghost = Show(place, "board/car-blue-down", 0.3f, order: 1);
            Swing(ghost, part => ghost.Color = Color.White.WithAlpha(part));
        }),
        ("turned and scaled", place =>
        {
            SpriteRenderer star = Show(place, "effects/win-star");
            Swing(star, part =>
            {
                star.Transform.LocalRotation = part * 72;
                star.Transform.LocalScale = Vector3.One * (0.35f + part * 0.25f);
            });
        }),
        ("in slices", place =>
        {
            SpriteRenderer board = Show(place, "ui/tip-bubble");
            // One side grows by what the other loses. The next exhibit takes the same sizes in
            // Simple mode, so the two can be compared.
            Swing(board, part => board.Size = new Vector2(1.8f + part, 2.6f - part));
        }),
        ("stretched", place =>
        {
            SpriteRenderer board = Show(place, "ui/tip-bubble");
            board.Mode = SpriteMode.Simple;
            Swing(board, part => board.Size = new Vector2(1.8f + part, 2.6f - part));
        }),
        ("in tiles", place =>
        {
            SpriteRenderer road = Show(place, "fixtures/highway-road");
            road.Mode = SpriteMode.Tiled;
            Swing(road, part => road.Size = new Vector2(3.1f, 0.6f + part * 2));
        }),
        ("filled sideways", place => Fill(place, Side.Left, Side.Right)),
        ("filled upright", place => Fill(place, Side.Bottom, Side.Top)),
    ]);

    private static void Fill(Transform place, Side first, Side second)
    {
        for (int i = 0; i < 2; i++)
        {
            // The grey car lies whole beneath, so what the coloured one leaves unfilled can still
            // be seen.
            Show(place, "board/car-yellow-side", 0, 0.7f - i * 1.4f).SharedMaterial = Material.Grey;
            SpriteRenderer car = Show(place, "board/car-yellow-side", 0, 0.7f - i * 1.4f, order: 1);
            // The upper car fills from the first side, the lower one from the second.
            car.FillOrigin = i == 0 ? first : second;
            Swing(car, part => car.Fill = part);
        }
    }
}
