/*
 * Opens an exhibition with one exhibit for each finish, made by changing the colour, material or
 * opacity of a picture. Behind the exhibits it lays a meadow that fills the window, and a blur
 * whose strength swings to and fro.
 */
using static TootleTown.Workshop.Pages.Exhibition;

namespace TootleTown.Workshop.Pages;

/// <summary>Ways to finish a surface, and a scene that goes out of focus behind a sign.</summary>
internal static class LooksPage
{
    public static void Build()
    {
        Open("Looks", "#a2e06e",
        [
            ("plain", place => Show(place, "board/car-purple-side")),
            ("grey", place => Show(place, "board/car-purple-side").SharedMaterial = Material.Grey),
            ("light", place =>
            {
                Show(place, "board/car-purple-side");
                SpriteRenderer light = Show(place, "effects/glow", order: 1);
                (light.SharedMaterial, light.Transform.LocalScale) = (Material.Glow, new Vector3(2, 2, 1));
                Swing(light, part => light.Color = Color.Parse("#ffd27a").WithAlpha(part));
            }),
            ("tinted", place => Show(place, "board/car-purple-side").Color = Color.Parse("#b2b2b2")),
            ("half opaque", place => Show(place, "board/car-purple-side").Material.Opacity = 0.5f),
            ("one for several", place =>
            {
                // Both cones point to this one material, so a change to it shows on both.
                var shared = new Material { Color = Color.Parse("#ff9bd0") };
                for (int i = 0; i < 2; i++)
                    Show(place, "board/traffic-cone-1", i - 0.5f).SharedMaterial = shared;
            }),
            ("frozen", place => new StageObject("photographer", place).Add<Photographer>()),
        ]);
        SpriteRenderer ground = Show(new StageObject("ground").Transform, "map/background-meadow", order: -10);
        ground.FillsWindow = true;
        var blur = new StageObject("blur").Add<Blur>();
        blur.SortingOrder = 100;
        // Sharp up to a third of the swing, fully blurred from two thirds on, and linear in
        // between: part 0.5 gives 0.5.
        Swing(blur, part => blur.Factor = Math.Clamp(part * 3 - 1, 0, 1), seconds: 3);
    }
}
