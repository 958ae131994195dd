using Brenvik;

namespace Tesmer;

/// <summary>An area of the map: its land, what lives there, and the places of its levels. There are only a few, which become the areas in view.</summary>
public sealed class Zone : Component, ICacheSender
{
    /// <summary>From the middle of an area to where wide windows show its land mirrored.</summary>
    private const float Edge = 9.6f;

    /// <summary>The foot of what stands in the middle of an area in winter.</summary>
    private static readonly Vector2 _building = MapPlaces.FromPicture(new Vector2(862, 1290));

    /// <summary>What stands and lives in each part of the land.</summary>
    private readonly List<(SpriteRenderer Building, MapLife Life)> _parts = [];

    private SpriteRenderer _background = null!;

    /// <summary>The number of the area, the lowest 0; less for what lies below it.</summary>
    public int Index { get; private set; } = int.MinValue;

    /// <summary>The clouds over it while it is closed.</summary>
    public SagaClouds Clouds { get; private set; } = null!;

    /// <summary>Given each button that comes into view.</summary>
    public Callback<LevelSaga>? OnCreateLevel { get; set; }

    public IReadOnlyList<Vector2> LevelPositions { get; private set; } = [];

    private int FirstLevel => Index * Configs.AMOUNTLEVEL_PERMAP + 1;

    /// <summary>Lets the pictures of an area be read before it comes into view.</summary>
    public static void Preload(int index)
    {
        UIFactory.GetBackgroundMapLevelSprite(index);
        if (EventAssetBundle.GetBuildingDeco(index) == null)
            MapLife.Preload(AreaOf(index));
    }

    /// <summary>The place of a level, seen from the middle of its area.</summary>
    public Vector2 GetLevelPosition(int level) => LevelPositions[level - FirstLevel];

    /// <summary>Becomes another area.</summary>
    /// <param name="isAlive">Off for one that lies under clouds.</param>
    public void SetData(int index, bool isAlive)
    {
        (Index, LevelPositions) = (index, MapPlaces.GetLevels(index));
        Object.Name = $"zone {index.ToText()}";
        _background.Sprite = UIFactory.GetBackgroundMapLevelSprite(index);
        foreach ((SpriteRenderer building, MapLife life) in _parts)
        {
            // A season's own land has nothing that could move; a building stands there instead.
            life.Show(isAlive && !EventAssetBundle.HasOwnMap ? AreaOf(index) : null);
            building.Sprite = EventAssetBundle.GetBuildingDeco(index);
        }
    }

    Vector2 ICacheSender.ToWorldPosition(Vector2 localPosition) => Transform.ToWorld(localPosition);

    void ICacheSender.SetStageObject(StageObject subject, Vector2 localPosition)
    {
        subject.Transform.Position = new Vector3(Transform.ToWorld(localPosition), 0);
        for (int i = 0; i < LevelPositions.Count; i++)
            if (LevelPositions[i] == localPosition)
            {
                var level = subject.Get<LevelSaga>()!;
                level.Level = FirstLevel + i;
                OnCreateLevel?.Invoke(level);
                return;
            }
    }

    protected override void OnCreate()
    {
        _background = Object.Add<SpriteRenderer>(static land => (land.SortingOrder, land.FillsWindow) = (MapOrders.Ground, true));
        foreach (Transform land in MirroredLand.PartsOf(Transform, Edge))
        {
            var building = new StageObject("building", land).Add<SpriteRenderer>(static building => building.SortingOrder = MapOrders.Life);
            building.Transform.LocalPosition = new Vector3(_building, 0);
            _parts.Add((building, new StageObject("life", land).Add<MapLife>(life => life.OnlyWhatStays = land != Transform)));
        }
        Clouds = Object.Add<SagaClouds>();
    }

    /// <summary>The name of an area in the tables is that of its picture.</summary>
    private static string AreaOf(int index) => UIFactory.GetBackgroundMapLevelSprite(index).Name.Replace("map/zone-", "");
}
