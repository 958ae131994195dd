/*
 * Builds a crowded scene with a fixed arrangement, so that frames measured on it can be compared
 * between runs. Build adds a camera, a ground, cars, texts on a canvas and chimneys that smoke.
 * Places and looks follow from each object's index alone. Sorting orders put the ground at -1, the
 * cars at 0 to 24 and the smoke at 100.
 */
namespace TootleTown.Workshop.Measures;

/// <summary>More than a level ever shows at once: 500 moving sprites, 30 texts and 200 particles on a background.</summary>
internal static class BusyScene
{
    private const int Sprites = 500;
    private const int Texts = 30;
    private const int Particles = 200;

    /// <summary>
    /// There are 20 cars in a row and five pictures, so each column shows one picture from end to
    /// end.
    /// </summary>
    private static readonly string[] _cars = ["board/car-red-down", "board/car-green-side", "board/car-blue-up", "board/car-yellow-side", "board/car-purple-down"];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>();
        var ground = new StageObject("ground").Add<SpriteRenderer>();
        (ground.Sprite, ground.SortingOrder, ground.FillsWindow) = (Stage.Pictures.Get("map/background-meadow"), -1, true);
        for (int i = 0; i < Sprites; i++)
            AddCar(i);

        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = SortingLayer.UI);
        for (int i = 0; i < Texts; i++)
            AddText(canvas.Transform, i);
        AddParticles();
    }

    private static void AddCar(int index)
    {
        var car = new StageObject("car");
        // Rows of 20, centred on zero: x runs from -4.75 to 4.75, and the 25 rows run from -7.8 to
        // 7.8. The whole-number division index / 20 is the row, so car 45 is in row 2, column 5.
        car.Transform.LocalPosition = new Vector3(index % 20 * 0.5f - 4.75f, index / 20 * 0.65f - 7.8f, 0);
        car.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
        var renderer = car.Add<SpriteRenderer>();
        (renderer.Sprite, renderer.SortingOrder) = (Stage.Pictures.Get(_cars[index % _cars.Length], shadow: false), index / 20);
        car.Add<Wobble>();
    }

    private static void AddText(Transform canvas, int index)
    {
        var text = new StageObject("text", canvas).Add<Label>();
        (text.Text, text.Size, text.Outline) = ($"Level {index + 1}", 44, Color.Parse("#1B2F86"));
        text.Rect.Size = new Vector2(300, 60);
        // Three columns at -330, 0 and 330, and ten rows from -810 to 810, again by whole-number
        // division.
        text.Rect.AnchoredPosition = new Vector2(index % 3 * 330 - 330, index / 3 * 180 - 810);
    }

    /// <summary>Chimneys: each keeps between six and seven puffs of smoke in the air.</summary>
    private static void AddParticles()
    {
        Effect smoke = EffectTable.Load("art/effects/effects.tsv").Get("TrainMoveSmoke");
        // 200 / 6.5 is 30.8, so i runs from 0 to 30: 31 chimneys with about 6.5 puffs each make
        // some 200 particles.
        for (int i = 0; i < Particles / 6.5f; i++)
        {
            var chimney = new StageObject("chimney");
            chimney.Transform.LocalPosition = new Vector3(i % 5 * 2 - 4, i / 5 * 2.4f - 7.5f, 0);
            chimney.Add<ParticleSystem>(system => (system.Effect, system.SortingOrder) = (smoke, 100));
        }
    }
}
