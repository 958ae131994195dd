namespace Tesmer;

/// <summary>Makes templates of the effects in the table.</summary>
internal static class EffectTemplates
{
    /// <summary>Right below the car that carries the effect, among what belongs to that car.</summary>
    private const int UnderCar = -1;

    /// <summary>On the ground, below everything that stands on it.</summary>
    private const int OnGround = 99;

    /// <summary>Over the counters and panels.</summary>
    private const int OverPanels = 20;

    /// <summary>Effects with a place of their own in the picture. All others lie over the board.</summary>
    private static readonly Dictionary<string, (SortingLayer Layer, int Order)> _places = new()
    {
        ["CarSmoke"] = (SortingLayer.Default, UnderCar),
        ["JokerMove"] = (SortingLayer.Default, UnderCar),
        ["ClownMove"] = (SortingLayer.Default, UnderCar),
        ["PoliceCarMove"] = (SortingLayer.Default, UnderCar),
        ["RaceCarMove"] = (SortingLayer.Default, UnderCar),
        ["PutSpecialCar"] = (SortingLayer.Default, OnGround),
        ["HelicopterLand"] = (SortingLayer.Default, OnGround),
        ["DeployCar"] = (SortingLayer.UI, OverPanels),
        ["DeployJoker"] = (SortingLayer.UI, OverPanels),
        ["DeployClown"] = (SortingLayer.UI, OverPanels),
        ["DeployPoliceCar"] = (SortingLayer.UI, OverPanels),
        ["SpawnSpecialCar"] = (SortingLayer.UI, OverPanels),
        ["CollectMana"] = (SortingLayer.UI, OverPanels),
        ["HighlightNextCar"] = (SortingLayer.UI, OverPanels),
        ["HighlightAddMove"] = (SortingLayer.UI, OverPanels),
        ["HighlightDoubleMana"] = (SortingLayer.UI, OverPanels),
        ["ScoreStar"] = (SortingLayer.UI, OverPanels),
        ["EffectMoveToTarget"] = (SortingLayer.UI, OverPanels),
        ["EffectFirework"] = (SortingLayer.UI, OverPanels),
        ["Combo"] = (SortingLayer.UI, OverPanels),
        // Among the things of a canvas.
        ["EffectFireworkWinGame"] = default,
        ["OpenPresent"] = default,
        ["EffectEventSnow"] = default,
        ["EffectStarUIAround"] = default,
        ["_effect_star_normal"] = default,
        ["effectSpawnCars"] = default,
        ["effectSpawnRainbow"] = default,
        ["effectSpawnTowtruck"] = default,
        ["effectSpawnPolice"] = default,
    };

    /// <summary>Effects that carry a picture over their particles. The game may show another in its place.</summary>
    private static readonly Dictionary<string, string> _carried = new()
    {
        ["DeployCar"] = "board/car-red-down",
        ["DeployJoker"] = "board/rainbow-bus-down",
        ["DeployClown"] = "board/tow-truck-down",
        ["DeployPoliceCar"] = "board/police-car-down",
        ["SpawnSpecialCar"] = "board/rainbow-bus-down",
        ["Combo"] = "effects/combo-1",
    };

    /// <summary>Effects that are a picture and nothing else: the game moves it, or shows others on it.</summary>
    private static readonly Dictionary<string, string> _pictures = new()
    {
        ["RailroadHighlight"] = "vehicles/train-rail-straight-bright",
        ["SnowHighlight"] = "effects/snow-sparkle-1",
        ["Locker2Spread"] = "fixtures/tape-lock-spread-1",
        ["ColorBombSpread"] = "effects/paint-right-1",
    };

    /// <summary>Effects whose copies are used again, and must not go by themselves.</summary>
    private static readonly HashSet<string> _pooled = ["CarSmoke", "Matching", "DeployCar", "CollectMana"];

    public static EffectTable Table => EffectTable.Load("art/effects/effects.tsv");

    public static Template Create(string name)
    {
        (SortingLayer layer, int order) = _places.GetValueOrDefault(name, (SortingLayer.Effect, 0));
        if (_pictures.TryGetValue(name, out string? picture))
            return new Template(name, root => AddPicture(root, picture, layer, order));

        Effect effect = Table.Get(name);
        return new Template(name, root =>
        {
            // Not on the root: that one is scaled and hidden with what it carries, its particles play out.
            StageObject trail = _carried.ContainsKey(name) ? new StageObject("Particles", root.Transform) : root;
            trail.Add<ParticleSystem>(particles =>
            {
                particles.Effect = effect;
                particles.SortingLayer = layer;
                particles.SortingOrder = order;
                particles.CrossesWindow = true;
            });
            if (_carried.TryGetValue(name, out string? carried))
                AddPicture(new StageObject("Picture", root.Transform), carried, layer, order + 1);
            if (!_pooled.Contains(name))
                root.Add<AutoDestroyParticleSystem>();
        });
    }

    private static void AddPicture(StageObject subject, string picture, SortingLayer layer, int order) => subject.Add<SpriteRenderer>(renderer =>
        (renderer.Sprite, renderer.SortingLayer, renderer.SortingOrder) = (Stage.Pictures.Get(picture, shadow: false), layer, order));
}
