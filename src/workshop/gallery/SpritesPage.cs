/*
 * Build puts a plain blue sign on a canvas in the UI layer and twelve white squares into the
 * world, tinted and turned step by step, so that both ways of drawing can be seen at once.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Sprites in the world and on a canvas: places, turns, colours, looks and orders.</summary>
internal static class SpritesPage
{
    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#a2e06e"));
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = SortingLayer.UI);
        var sign = new StageObject("sign", canvas.Transform).Add<Image>();
        sign.Color = Color.Parse("#4673f0");
        // Anchored to the middle of the top edge, so the y of -133 below counts downwards from
        // there.
        sign.Rect.Anchor(new Vector2(0.5f, 1));
        sign.Rect.Size = new Vector2(1012, 226);
        sign.Rect.AnchoredPosition = new Vector2(0, -133);
        for (int i = 0; i < 12; i++)
        {
            var box = new StageObject("box").Add<SpriteRenderer>();
            box.Sprite = Sprite.Whole(Texture.White, pixelsPerUnit: 1);
            box.Color = Color.Lerp(Color.Parse("#f03a3f"), Color.Parse("#219ff7"), i / 11f);
            // Four to a row, from the bottom up: box 5 stands at (-1, 0), turned by 75.
            box.Transform.LocalPosition = new Vector3(i % 4 * 2 - 3, i / 4 * 2 - 2, 0);
            box.Transform.LocalRotation = i * 15;
        }
    }
}
