using Brenvik;

namespace Tesmer;

// Three areas follow the view, and become others as it moves. Buttons, clouds and the gate come and go by themselves.
public sealed partial class Saga : ICacheSender
{
    private const int ZoneCount = 3;

    /// <summary>How far beyond the view things keep their objects.</summary>
    private const float Margin = 4;

    /// <summary>From the clouds of an area to those of the one below, which lie over them.</summary>
    private const int CloudStep = 200;

    /// <summary>From a level to the next one that stands nearly above it, to the side.</summary>
    private const float SteepWay = 1.2f;

    private readonly Zone[] _zones = new Zone[ZoneCount];
    private readonly List<SagaAvatar> _otherAvatars = [];
    private SagaAvatar _userAvatar = null!;
    private OtherDrivers _otherDrivers = null!;
    private Zone? _zoneHasGate;
    private UnlockZone? _unlockCloud;

    /// <summary>The level on which the player's picture stands: the one before the newest until it has jumped, the last one when all are won.</summary>
    private static int AvatarLevel => Math.Min(GamePrefs.MaxLevel - (MainMenu.NewLevel || HasUnlockZone ? 1 : 0), MaxLevel);

    Vector2 ICacheSender.ToWorldPosition(Vector2 localPosition) => _zoneHasGate!.Transform.ToWorld(localPosition);

    void ICacheSender.SetStageObject(StageObject subject, Vector2 localPosition)
    {
        subject.Transform.Position = new Vector3(_zoneHasGate!.Transform.ToWorld(localPosition), 0);
        subject.Get<ZoneGate>()!.SetOutOfLevel(OutOfLevel);
    }

    /// <summary>The level at which the player finds the map. A record that is further than the levels go is brought back.</summary>
    private static int FindCurrentLevel()
    {
        if (GamePrefs.CurrentLevel > MaxLevel)
        {
            (GamePrefs.MaxLevel, GamePrefs.CurrentLevel) = (MaxLevel + 1, MaxLevel);
            (MainMenu.NextLevel, MainMenu.NewLevel) = (MainMenu.NoLevel, false);
        }
        bool goesOn = MainMenu.NextLevel >= 1 && MainGame.LevelType == LevelType.Saga;
        int level = goesOn ? MainMenu.NextLevel : OutOfLevel ? MaxLevel : GamePrefs.CurrentLevel;
        return Math.Clamp(level, 1, MaxLevel);
    }

    private void InitZones()
    {
        int current = FindCurrentLevel();
        _otherDrivers = new OtherDrivers(GamePrefs.MaxLevel);
        _userAvatar = SagaAvatar.CreateOwn(Transform);
        _userAvatar.Object.SetActive(false);
        for (int i = 0; i < ZoneCount; i++)
            _zones[i] = new StageObject("zone", Transform).Add<Zone>(zone => zone.OnCreateLevel = SetLevelData);
        SetBound();
        _roll.OnRolling = UpdateItems;
        _roll.SetPosition(-GetLevelPosition(IsFirstLook ? LevelsPerZone : current));
    }

    /// <summary>The player may look from the first level to the second area of those that are closed.</summary>
    private void SetBound()
    {
        var camera = (SagaCamera?)PanelHelper.SagaCamera;
        float extra = camera?.Extra ?? 0;
        float height = SagaCamera.UsualSize + extra + Margin;
        _cacher.SetLimit(-height, height);
        _roll.OnSetBound(extra - ZoneHeight * (MaxZoneIndexUnlocked + 2), BarHeight - extra);
        _roll.SetPosition(Transform.Position.Y);
    }

    /// <summary>The map has moved: areas that it has left become those that it comes to.</summary>
    private void UpdateItems()
    {
        int middle = GetZoneAt(-Transform.Position.Y);
        for (int index = middle - 1; index <= middle + 1; index++)
        {
            Zone zone = _zones[(index + ZoneCount) % ZoneCount];
            if (zone.Index != index)
                SetZoneData(zone, index);
        }
        _cacher.OnUpdate();
    }

    private void SetZoneData(Zone zone, int index)
    {
        _cacher.RemovePositions(zone);
        _cacher.RemovePositions(zone.Clouds);
        if (_zoneHasGate == zone)
            RemoveGate();
        zone.Transform.LocalPosition = new Vector3(0, ZoneHeight * index, 0);
        bool isLocked = index > MaxZoneIndexUnlocked;
        bool isFirstLocked = index == MaxZoneIndexUnlocked + 1;
        zone.SetData(index, isAlive: !isLocked);
        if (HasUnlockZone && !OutOfLevel)
        {
            if (index == MaxZoneIndexUnlocked)
                CoverNewZone(zone);
        }
        else if (isFirstLocked)
        {
            PlaceGate(zone);
        }
        if (isLocked)
        {
            zone.Clouds.Order = MapOrders.Clouds + CloudStep * Math.Max(MaxZoneIndexUnlocked + ZoneCount - index, 0);
            foreach (Vector2 place in MapPlaces.CloudGroups)
                _cacher.AddPosition(zone.Clouds, SagaCloudElement.Template, place, 5, 5);
            // Only the first has a gate, for which its lower edge stays free.
            if (!isFirstLocked)
                _cacher.AddPosition(zone.Clouds, SagaCloudElement.Template, new Vector2(0, -ZoneHeight / 2), 5, 5);
        }
        else if (index >= 0)
        {
            foreach (Vector2 place in zone.LevelPositions)
                _cacher.AddPosition(zone, LevelSaga.Template, place, 1, 2);
        }
    }

    private void PlaceGate(Zone zone)
    {
        _zoneHasGate = zone;
        _cacher.AddPosition(this, ZoneGate.Template, MapPlaces.Gate, 4, 4);
    }

    private void RemoveGate()
    {
        _cacher.RemovePositions(this);
        _zoneHasGate = null;
    }

    private void CoverNewZone(Zone zone)
    {
        _unlockCloud = _unlockCloud.OrNone() ?? new StageObject("unlock cloud", Transform).Add<UnlockZone>();
        _unlockCloud.Transform.Position = new Vector3(zone.Transform.ToWorld(MapPlaces.UnlockCloud), 0);
    }

    /// <summary>A button has come into view.</summary>
    private void SetLevelData(LevelSaga button)
    {
        int level = button.Level;
        bool isUnlocked = level <= GamePrefs.MaxLevel;
        bool isNew = level == GamePrefs.MaxLevel && level != AvatarLevel;
        button.SetLevelData(level, isUnlocked, LevelConfig.IsHardLevel(level), isUnlocked ? Math.Max(GamePrefs.GetStar(level), 0) : 0, isNew);
        button.OnSelectLevel = OnSelectLevel;
        if (level == AvatarLevel)
            _userAvatar.SetPosition(button);
        else if (_otherDrivers.HasOtherAvatar(level, out int index))
            (_otherAvatars.Find(static avatar => !avatar.Object.ActiveSelf) ?? AddOtherAvatar()).SetAvatar(button, UIFactory.GetOtherAvatar(index), GetFreeSide(level));
    }

    /// <summary>Where the road climbs steeply, whoever stands on a level would hide the number or the stars of the next one: to which side he steps.</summary>
    private float GetFreeSide(int level)
    {
        if (level % LevelsPerZone == 0)
            return 0;
        Zone zone = Array.Find(_zones, zone => zone.Index == (level - 1) / LevelsPerZone)!;
        float way = zone.GetLevelPosition(level + 1).X - zone.GetLevelPosition(level).X;
        return MathF.Abs(way) < SteepWay ? -MathF.Sign(way) : 0;
    }

    private SagaAvatar AddOtherAvatar()
    {
        _otherAvatars.Add(SagaAvatar.CreateOther(Transform));
        return _otherAvatars[^1];
    }
}
