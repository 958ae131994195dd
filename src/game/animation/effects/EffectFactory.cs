using System.Runtime.CompilerServices;

namespace Tesmer;

/// <summary>The catalogue of effects: what is copied when something happens on the board, and the colours that go with the cars.</summary>
/// <remarks>Most effects are rows of <c>art/effects/effects.tsv</c> with the name of their property here.</remarks>
public sealed class EffectFactory : SingletonTableAsset<EffectFactory>
{
    private const string ColorTable = "art/effects/colours.tsv";
    private const float BackgroundAlpha = 0.72f;
    private const float DigitSpacing = -0.12f;

    private readonly Dictionary<string, Template> _templates = [];

    // By colour, the one for none first; cars always have a colour.
    private EffectDress[] _dresses = [];
    private Color[] _carColors = [];
    private Color[] _deployBackgroundColors = [];
    private Color[] _digitColors = [];
    private Color[] _outlineColors = [];
    private DoubleColor[] _scoreColors = [];

    // Cars come and go

    public Template DeployCar => Get();
    public Template PutSpecialCar => Get();
    public Template Matching => Get();
    public Template MergeCar => Get();
    public Template SpawnSpecialCar => Get();
    public Template HighlightSpecialCar => Get();
    public Template CarSmoke => Get();
    public Template Smoke => Get();
    public Template MonoCarChange => Get();
    public Template RaceCarMove => Get();
    public Template FilledSprite { get; } = new("FilledSprite", sprite => sprite.Add<FilledSprite>());

    // Special cars

    public Template JokerMove => Get();
    public Template JokerChange => Get();
    public Template ClownMove => Get();
    public Template ClownActive => Get();
    public Template PoliceCarMove => Get();

    // The garage

    public Template ManaBubble => Get();
    public Template CollectMana => Get();

    // What stands on the board

    public Template TrainIdleSmoke => Get();
    public Template TrainMoveSmoke => Get();
    public Template TrafficConeDamaged => Get("DamageTrafficCone");
    public Template TrafficConeDestroyed => TrafficConeDamaged;
    public Template ContainerDestroyed => TrafficConeDamaged;
    public Template LiftTruckBoxDamaged => TrafficConeDamaged;
    public Template ContainerChain => Get();
    public Template RoadBlockDamaged => Get();
    public Template HelicopterLand => Get();
    public Template RailroadHighlight => Get();
    public Template Fountain => Get();
    public Template SculptureBrick => Get();
    public Template Ice => Get();

    // Snow, paint and tape. Their pictures are shown one after another on a copy of the template.

    public Template SnowBomb => Get();
    public Template SnowHighlight => Get();
    public Sprite[] SnowSprites => field ??= Frames("effects/snow-sparkle", 8);
    public Template Locker2Spread => Get();
    public Sprite[] Locker2Spreads => field ??= Frames("fixtures/tape-lock-spread", 3);
    public Template ColorBomb => Get();
    public Template ColorBombSpread => Get();
    public Sprite[] ColorBombSpreadEndSprites => field ??= Frames("effects/paint-end", 7);

    // Help, points and parties

    public Template HighlightTarget => Get();
    public Template HighlightNextCar => Get();
    public Template HighlightAddMove => Get();
    public Template HighlightDoubleMana => Get();
    public Template ScoreStar => Get();
    public Template EffectStarNormal => Get("_effect_star_normal");
    public Template Combo => Get();
    public Template EffectFirework => Get();
    public Template EffectFireworkWinGame => Get();
    public Template OpenPresent => Get();
    public Template EffectEventSnow => Get();
    public Template EffectStarUIAround => Get();
    public Template EffectMoveToTarget => Get();
    public Template EffectSpawnCars => Get("effectSpawnCars");
    public Template DigitOutlineSprite => Tesmer.DigitOutlineSprite.Blueprint;
    public DigitAtlas DigitAtlas => field ??= new DigitAtlas(Digits("effects/digit"), DigitSpacing);
    public DigitAtlas OutlineAtlas => field ??= new DigitAtlas(Digits("effects/digit-outline"), DigitSpacing);

    /// <summary>The flight of a special car to the board; none for other cars.</summary>
    public Template? GetDeploy(SpecialCarType specialCarType) => specialCarType switch
    {
        SpecialCarType.Joker => Get("DeployJoker"),
        SpecialCarType.Clown => Get("DeployClown"),
        SpecialCarType.PoliceCar => Get("DeployPoliceCar"),
        _ => null,
    };

    /// <summary>What plays round a special car as long as it waits in the player's hand; none for other cars.</summary>
    public Template? GetSpawn(SpecialCarType specialCarType) => specialCarType switch
    {
        SpecialCarType.Joker => Get("effectSpawnRainbow"),
        SpecialCarType.Clown => Get("effectSpawnTowtruck"),
        SpecialCarType.PoliceCar => Get("effectSpawnPolice"),
        _ => null,
    };

    /// <summary>The entrance of a special car across the whole screen; none for other cars.</summary>
    public Template? GetCutscene(SpecialCarType specialCarType) => specialCarType switch
    {
        SpecialCarType.Joker => Cutscenes.RainbowBus,
        SpecialCarType.Clown => Cutscenes.TowTruck,
        SpecialCarType.PoliceCar => Cutscenes.PoliceCar,
        _ => null,
    };

    public Template GetBench(Direction direction) => Get(direction is Direction.Left or Direction.Right ? "VBench" : "HBench");

    public Template GetConcreteBarrierDamaged(bool isHorizontal) => Get(isHorizontal ? "HConcreteBarrierDamaged" : "VConcreteBarrierDamaged");

    public Template GetObstacle1x2Damaged(bool isHorizontal) => Get(isHorizontal ? "HObstacle1x2Damaged" : "VObstacle1x2Damaged");

    /// <summary>Paint that leaves the bomb; to the left it is that to the right, to be mirrored.</summary>
    public Sprite[] GetColorBombSpreadStartSprites(Direction direction) => Frames(direction switch
    {
        Direction.Up => "effects/paint-up",
        Direction.Down => "effects/paint-down",
        _ => "effects/paint-right",
    }, 4);

    public Color GetCarColor(EntityColor color) => _carColors[(int)color];

    public Color GetDeployBackgroundColor(EntityColor color) => _deployBackgroundColors[(int)color + 1];

    public Color GetDigitColor(EntityColor color) => _digitColors[(int)color + 1];

    public Color GetOutlineColor(EntityColor color) => _outlineColors[(int)color + 1];

    /// <summary>The colours and marks that particles take from a car; without a colour those that suit everything.</summary>
    public EffectDress GetDress(EntityColor color) => _dresses[(int)color + 1];

    public DoubleColor GetScoreColor(EntityColor color) => _scoreColors[(int)color + 1];

    protected override void OnLoad()
    {
        Dictionary<string, TableRow> rows = Assets.Table(ColorTable, static row => KeyValuePair.Create(row.GetText("colour"), row))
            .DistinctBy(static row => row.Key).ToDictionary();
        EntityColor[] colors = [EntityColor.None, .. Enums.EntityColors];
        _dresses = Read(static row => EffectTemplates.Table.Dress(row.GetText("colour")), EffectTemplates.Table.UsualDress);
        _carColors = Read(static row => row["car"] == "-" ? Color.White : row.GetColor("car"), Color.White)[1..];
        _deployBackgroundColors = Read(static row => row.GetColor("background").WithAlpha(BackgroundAlpha), Color.Clear);
        _digitColors = Read(static row => row.GetColor("digits"), Color.White);
        _outlineColors = Read(static row => row.GetColor("outline"), Color.Black);
        _scoreColors = Read(static row => new DoubleColor(row.GetColor("score"), row.GetColor("score outline")), new DoubleColor(Color.White, Color.Black));

        T[] Read<T>(Func<TableRow, T> read, T otherwise) => Array.ConvertAll(colors, color => Stage.Try(
            () => read(rows.GetValueOrDefault(color.ToPicture()) ?? throw new FormatException($"{ColorTable}: there is no line for {color.ToPicture()}")), otherwise));
    }

    private static Sprite[] Frames(string name, int count) => [.. Enumerable.Range(1, count).Select(i => Stage.Pictures.Get($"{name}-{i}"))];

    private static Sprite[] Digits(string name) => [.. Enumerable.Range(0, 10).Select(i => Stage.Pictures.Get($"{name}-{i}"))];

    private Template Get([CallerMemberName] string name = "")
    {
        if (!_templates.TryGetValue(name, out Template? template))
            _templates[name] = template = EffectTemplates.Create(name);
        return template;
    }
}
