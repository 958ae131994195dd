/*
 * Loads the effect table, keeps the effects that have particles and spreads them over a pager,
 * twelve to a page, with one extra page at the end. Place builds the stand of one effect: its
 * name, a road tile and a player for the particles. ShowOnCanvas fills the extra page and takes
 * its effects from the table by name, not from the filtered list.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>Every effect of the table, a dozen at a time, each played again and again.</summary>
internal static class ParticlesPage
{
    private const int Columns = 3;
    private const int Rows = 4;

    private static readonly string[] _dresses = [.. Enums.EntityColors.Select(static color => color.ToPicture())];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        EffectTable table = EffectTable.Load("art/effects/effects.tsv");
        Effect[] effects = [.. table.Effects.Where(effect => effect.HasParticles)];
        new StageObject("effects").Add<Pager>(pager =>
        {
            // Rounds up and adds the canvas page: 25 effects give 36 / 12 + 1 = 4 pages, and no
            // effects still give 1.
            pager.Pages = (effects.Length + Columns * Rows - 1) / (Columns * Rows) + 1;
            pager.Build = (page, parent) =>
            {
                // The last page needs no early return: the code below skips at least as many
                // effects as there are, so shown is empty.
                if (page == pager.Pages - 1)
                    ShowOnCanvas(table, parent);
                Effect[] shown = [.. effects.Skip(page * Columns * Rows).Take(Columns * Rows)];
                for (int i = 0; i < shown.Length; i++)
                    Place(table, shown[i], i, parent);
            };
        });
    }

    /// <summary>Effects between the pictures of a canvas: light behind a car, sparkles on it and round a button.</summary>
    private static void ShowOnCanvas(EffectTable table, Transform parent)
    {
        var canvas = new StageObject("canvas", parent);
        canvas.Add<Canvas>();
        (string Name, Vector2 Place, Action<StageObject> Look)[] layers =
        [
            ("light", new Vector2(0, 300), light => light.Add<ParticleSystem>(system => system.Effect = table.Get("effectSpecialBehind"))),
            ("bus", new Vector2(0, 300), bus => AddImage(bus, "board/rainbow-bus-side", 2)),
            ("sparkles", new Vector2(0, 300), sparkles => sparkles.Add<ParticleSystem>(system => system.Effect = table.Get("effectSpawnRainbow"))),
            ("button", new Vector2(0, -200), button => AddImage(button, "screen/button-green", 1)),
            ("call", new Vector2(0, -200), call => call.Add<ParticleSystem>(system =>
                (system.Effect, system.ShapeSize) = (table.Get("EffectStarUIAround"), new Vector2(300, 104)))),
        ];
        // The order of the array is the order of creation, light, then bus, then sparkles, which
        // puts the bus between the two effects.
        foreach ((string name, Vector2 place, Action<StageObject> look) in layers)
        {
            var layer = new StageObject(name, canvas.Transform);
            layer.Rect.AnchoredPosition = place;
            look(layer);
        }
    }

    private static void AddImage(StageObject subject, string picture, float size)
    {
        var image = subject.Add<Image>();
        image.Sprite = Stage.Pictures.Get(picture);
        image.SetNativeSize();
        image.Transform.LocalScale = new Vector3(size, size, 1);
    }

    private static void Place(EffectTable table, Effect effect, int place, Transform parent)
    {
        var stand = new StageObject(effect.Name, parent);
        // Place 0 stands top left at (-3.6, 7.2) and place 11 bottom right at (3.6, -7.2); the row
        // comes from whole-number division.
        stand.Transform.LocalPosition = new Vector3((place % Columns - 1) * 3.6f, (1.5f - place / Columns) * 4.8f, 0);
        var name = new StageObject("name", stand.Transform).Add<TextRenderer>();
        name.Text = effect.Name;
        name.Size = 28;
        name.Transform.LocalPosition = new Vector3(0, -2.1f, 0);
        var cell = new StageObject("cell", stand.Transform).Add<SpriteRenderer>();
        cell.Sprite = Stage.Pictures.Get("board/road-dark");

        // An object apart from the stand lets the particles shrink with the tile for large
        // effects, while the name keeps its size.
        var carrier = new StageObject("carrier", stand.Transform);
        if (EffectPlayer.IsLarge(effect.Name))
            carrier.Transform.LocalScale = cell.Transform.LocalScale = new Vector3(0.3f, 0.3f, 1);
        var particles = carrier.Add<ParticleSystem>(system =>
        {
            system.Effect = effect;
            // The colour follows the place on the page, not the effect, and starts over when
            // places outnumber colours.
            system.Dress = table.Dress(_dresses[place % _dresses.Length]);
            system.SortingOrder = 1;
        });
        carrier.Add<EffectPlayer>(player => player.Particles = particles);
    }
}
