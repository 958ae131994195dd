/*
 * Shows six uses of sprite masks, each in its own band of sorting orders, from 100 to 600. Mask
 * limits a mask to the band that starts at its order, and Cells lays road tiles together with a
 * mask of the same shape. Pictures meant to be cut stand one order above and set OnlyInsideMasks.
 * The bands must not overlap, or the mask of one exhibit would act on the pictures of another.
 */
using static TootleTown.Workshop.Pages.Exhibition;

namespace TootleTown.Workshop.Pages;

/// <summary>Masks: of cells, a rectangle, a picture, for some orders only, and a car that enters one.</summary>
internal static class MasksPage
{
    private const float Cell = 1.1f;

    public static void Build() => Open("Masks", "#8f9cc0",
    [
        ("cells", place =>
        {
            Cells(place, 100, "##.", "###", ".##");
            // The cars run at y 1.1, 0 and -1.1 and take 2, 2.7 and 3.4 seconds, so they drift out
            // of step.
            for (int i = 0; i < 3; i++)
                Drive(place, i % 2 == 0 ? "board/car-red-side" : "board/car-blue-side", (1 - i) * Cell, 101, 2 + i * 0.7f).OnlyInsideMasks = true;
        }),
        ("a window", place =>
        {
            Mask(place, 200, Sprite.Whole(Texture.White, pixelsPerUnit: 1)).Transform.LocalScale = new Vector3(2.8f, 2, 1);
            SpriteRenderer view = Show(place, "map/zone-harbour", order: 201);
            (view.OnlyInsideMasks, view.Transform.LocalScale) = (true, new Vector3(0.4f, 0.4f, 1));
            Swing(view, part => view.Transform.LocalPosition = new Vector3(0, part * 4 - 2, 0), seconds: 5);
        }),
        ("a picture", place =>
        {
            Mask(place, 300, Stage.Pictures.Get("effects/win-star")).Transform.LocalScale = new Vector3(0.9f, 0.9f, 1);
            SpriteRenderer view = Show(place, "map/zone-candy", order: 301);
            (view.OnlyInsideMasks, view.Transform.LocalScale) = (true, new Vector3(0.3f, 0.3f, 1));
        }),
        ("some orders only", place =>
        {
            Mask(place, 400, Sprite.Whole(Texture.White, pixelsPerUnit: 1)).Transform.LocalScale = new Vector3(3, 0.6f, 1);
            Show(place, "board/car-green-down", -0.7f, order: 401).OnlyInsideMasks = true;
            // Same order and mask as the car before, but without OnlyInsideMasks, so this one is
            // drawn whole.
            Show(place, "board/car-green-down", 0.7f, order: 401);
        }),
        ("in and out", place =>
        {
            Cells(place, 500, "##");
            SpriteRenderer car = Drive(place, "board/car-purple-side", 0, 501, 2);
            // The mask cuts the car only in the upper half of the swing; in the lower half the car
            // shows beyond the cells as well.
            Swing(car, part => car.OnlyInsideMasks = part > 0.5f, seconds: 4);
        }),
        ("smoke inside", place =>
        {
            Cells(place, 600, "#.", "##");
            place.Object.Add<ParticleSystem>(smoke =>
            {
                smoke.Effect = EffectTable.Load("art/effects/effects.tsv").Get("TrainMoveSmoke");
                (smoke.OnlyInsideMasks, smoke.SortingOrder) = (true, 601);
            });
        }),
    ]);

    /// <summary>Cells of road, and the mask that has their shape: one texel for each.</summary>
    private static void Cells(Transform place, int order, params string[] rows)
    {
        (int width, int height) = (rows[0].Length, rows.Length);
        var texels = new Color[width * height];
        for (int i = 0; i < texels.Length; i++)
        {
            // Texels run from the bottom row up, while the strings are written from the top down,
            // hence the flip: texel 0 of the first exhibit reads rows[2][0], a dot.
            bool there = rows[height - 1 - i / width][i % width] == '#';
            texels[i] = there ? Color.White : Color.Clear;
            if (there)
                Show(place, "board/road-light", (i % width - (width - 1) / 2f) * Cell, (i / width - (height - 1) / 2f) * Cell, order);
        }
        // One texel is one unit wide here, so scaling by Cell makes it as large as the step
        // between tiles.
        SpriteMask mask = Mask(place, order, Sprite.Whole(Texture.FromPixels("cells", width, height, texels), pixelsPerUnit: 1));
        mask.Transform.LocalScale = new Vector3(Cell, Cell, 1);
    }

    /// <summary>A mask that acts on the hundred orders above its own.</summary>
    private static SpriteMask Mask(Transform place, int order, Sprite sprite)
    {
        var mask = new StageObject("mask", place).Add<SpriteMask>();
        (mask.Sprite, mask.BackOrder, mask.FrontOrder) = (sprite, order, order + 99);
        return mask;
    }

    /// <summary>A car that drives to and fro.</summary>
    private static SpriteRenderer Drive(Transform place, string picture, float y, int order, float seconds)
    {
        SpriteRenderer car = Show(place, picture, 0, y, order);
        Swing(car, part => car.Transform.LocalPosition = new Vector3((part - 0.5f) * 3, y, 0), seconds);
        return car;
    }
}
