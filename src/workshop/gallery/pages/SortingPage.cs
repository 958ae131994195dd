/*
 * Builds the page that shows what decides which sprite covers another. Build hands Open a list of
 * named exhibits, each a function that fills the place it is given, and then sets up a cloud with
 * a camera of its own. Row lays out three staggered cars for four of the exhibits, which differ in
 * the orders they pass and in what they do with the returned renderers.
 */
using static TootleTown.Workshop.Pages.Exhibition;

namespace TootleTown.Workshop.Pages;

/// <summary>Who is drawn over whom: orders, layers, groups, and a camera of its own.</summary>
internal static class SortingPage
{
    public static void Build()
    {
        Open("Sorting", "#f7c98b",
        [
            ("equal: by age", place => Row(place, [0, 0, 0])),
            ("by order", place => Row(place, [2, 1, 0])),
            ("by layer", place => Row(place, [9, 9, 0])[2].SortingLayer = SortingLayer.Effect),
            ("two groups", place =>
            {
                // Without their groups the crowns, whose orders are higher, would lie on both cars.
                for (int i = 0; i < 2; i++)
                {
                    var group = new StageObject("group", place);
                    group.Transform.LocalPosition = new Vector3(i * 0.6f - 0.3f, i * -0.45f + 0.2f, 0);
                    // The group's order stands for all that is in it. The star's 5 counts only
                    // against the car of its own group, so the second group covers the first as a
                    // whole.
                    group.Add<SortingGroup>().SortingOrder = i;
                    Show(group.Transform, i == 0 ? "board/car-red-down" : "board/car-blue-down");
                    Show(group.Transform, "effects/win-star", 0, 0.35f, order: 5).Transform.LocalScale = new Vector3(0.3f, 0.3f, 1);
                }
            }),
            ("lifted and back", place =>
            {
                SpriteRenderer[] cars = Row(place, [0, 1, 2]);
                // Order 3 beats the neighbours' 1 and 2; with 0 the red car is beneath both again.
                Swing(cars[0], part => cars[0].SortingOrder = part > 0.5f ? 3 : 0);
            }),
            ("rows of a board", place =>
            {
                // Lower rows get higher orders, 100, 160 and 220, so a cone covers the one behind
                // it.
                for (int row = 0; row < 3; row++)
                    for (int column = 0; column < 3; column++)
                        Show(place, "board/traffic-cone-1", column * 0.7f - 0.7f, 0.6f - row * 0.5f, order: 100 + 60 * row);
            }),
        ]);
        // Far away, and still above the title: its camera draws last.
        var balcony = new StageObject("balcony");
        balcony.Transform.Position = new Vector3(500, 0, 0);
        balcony.Add<Camera>(camera => (camera.Private, camera.Depth, camera.Size) = (true, 1, 9.6f));
        SpriteRenderer cloud = Show(balcony.Transform, "map/cloud-1", 0, 6.8f, order: -100);
        Swing(cloud, part => cloud.Transform.LocalPosition = new Vector3(part * 6 - 3, 6.8f, 0), seconds: 4);
    }

    /// <summary>
    /// Takes at most three orders, one for each car. The renderers come back in the same sequence,
    /// so index 2 is the blue car.
    /// </summary>
    private static SpriteRenderer[] Row(Transform place, int[] orders)
    {
        string[] cars = ["board/car-red-down", "board/car-green-down", "board/car-blue-down"];
        return [.. orders.Select((order, i) => Show(place, cars[i], i * 0.55f - 0.55f, 0.3f - i * 0.3f, order))];
    }
}
