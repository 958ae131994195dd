using Brenvik;

namespace Tesmer;

/// <summary>
/// The map of the saga in the world of the main menu: areas of fifteen levels on top of each other, level 1 at the bottom. Only what is
/// near the view exists. Saga.Areas.cs builds them, Saga.Opening.cs shows what is new when the player comes home.
/// </summary>
public sealed partial class Saga : SagaBehaviour, IMainSaga, ILevelMap
{
    public const float ZoneHeight = 19.2f;

    private const int LevelsPerZone = Configs.AMOUNTLEVEL_PERMAP;

    /// <summary>So much of the view lies behind the bar of tabs: the first level can be lifted out from behind it.</summary>
    private const float BarHeight = 1.5f;

    /// <summary>So many notches of the wheel at once are the keys for the first and the last place.</summary>
    private const float WholeWay = 1000;

    /// <summary>How long a slow disk may keep a way to far levels from beginning.</summary>
    private const float LongestWait = 1;

    /// <summary>So many levels further ahead the map is looked at in windows that are shaped like a tablet.</summary>
    private const int TabletLevels = 2;

    private StageObjectCacher _cacher = null!;
    private RollSaga _roll = null!;

    protected override bool CanPlay => GamePrefs.HasLife;

    protected override LevelType LevelType => LevelType.Saga;

    private static int MaxLevel => Configs.MAX_LEVEL;

    /// <summary>The player has passed every level.</summary>
    private static bool OutOfLevel => GamePrefs.MaxLevel > MaxLevel;

    /// <summary>The last area that the player may enter.</summary>
    private static int MaxZoneIndexUnlocked => (GamePrefs.MaxLevel - 1) / LevelsPerZone - (OutOfLevel ? 1 : 0);

    /// <summary>The player has reached an area and has yet to see how it opens.</summary>
    private static bool HasUnlockZone => GamePrefs.NewZone && (GamePrefs.MaxLevel % LevelsPerZone == 1 || GamePrefs.MaxLevel == 2);

    /// <summary>Builds the map into the scene, for a <see cref="SagaCamera"/>.</summary>
    public static void Build()
    {
        StageObject map = new("map");
        map.Add<StageObjectCacher>();
        map.Add<RollSaga>();
        map.Add<Saga>();
        PoolManager.Instance.AddInScene(map);
        new StageObject("blur").Add<SagaBlur>();
    }

    /// <summary>Lets the pictures of the player's area and its neighbours be read, and those of its levels.</summary>
    public static void Preload()
    {
        int zone = GetZoneAt(GetLevelPosition(FindCurrentLevel()));
        for (int i = zone - 1; i <= zone + 1; i++)
            Zone.Preload(i);
        SagaAvatar.GetOwnLook();
        SagaCloudElement.Preload();
        if (HasUnlockZone)
            UnlockZone.Preload();
        foreach (string kind in (ReadOnlySpan<string>)["level-", "pin-", "gate"])
            Stage.Pictures.Preload("map/" + kind);
    }

    /// <summary>The last level of the area in which a level lies.</summary>
    public static int GetLastLevel(int level) => (level - 1) / LevelsPerZone * LevelsPerZone + LevelsPerZone;

    public void GoToMaxLevel()
    {
        Spectacle.Begin(this);
        GoToLevel(Math.Min(GamePrefs.MaxLevel, MaxLevel), () => Spectacle.End(this), 3.5f);
    }

    /// <summary>Whoever asks for the end of the way comes home, or to the first level.</summary>
    public bool OnScroll(Vector2 notches)
    {
        if (MathF.Abs(notches.Y) < WholeWay)
            return _roll.OnScroll(notches);
        GoToLevel(notches.Y > 0 ? Math.Min(GamePrefs.MaxLevel, MaxLevel) : 1, null, 2);
        return true;
    }

    public bool TapLevel(int level)
    {
        if (level < 1 || level > MaxLevel || PoolManager.Instance.IsAnyOpen)
            return false;
        if (GetButton(level) == null)
            _roll.SetPosition(-GetLevelPosition(level));
        _roll.WasTap = true;
        return GetButton(level)?.Object.Get<Button2D>()!.OnClickButton() == true;
    }

    /// <summary>The button of a level; none while it is out of sight.</summary>
    public LevelSaga? GetButton(int level)
    {
        foreach (Zone zone in _zones)
            if (zone.Index == (level - 1) / LevelsPerZone)
                return _cacher.GetStageObject(zone, zone.GetLevelPosition(level))?.Get<LevelSaga>();
        return null;
    }

    protected override void OnCreate()
    {
        (_cacher, _roll) = (Object.Get<StageObjectCacher>()!, Object.Get<RollSaga>()!);
        Stage.Screen.Resized += SetBound;
        // Without it there is nothing to be seen but black.
        Stage.Need(InitZones);
    }

    protected override void OnGone() => Stage.Screen.Resized -= SetBound;

    /// <summary>Whatever the map was doing, nobody stays locked out when it goes.</summary>
    protected override void OnDisable() => Spectacle.End(this);

    protected override void OnSelectLevel(int level)
    {
        if (_roll.WasTap)
            base.OnSelectLevel(level);
    }

    protected override void SetPlayLevel(int level) => GamePrefs.CurrentLevel = level;

    protected override void ShowPopupRefill()
    {
        PathTypeIDWrap.MenuRefillLive2();
        PanelHelper.ShowPopupBuyLiveMainMenu(item => AnalyticsManager.RefillLiveMainMenuSuccess(item, OnRefillSucces), OnCloseRefill);
    }

    /// <summary>The height on the map that is in the middle of the view when a level is looked at: ahead of it lies more than behind it.</summary>
    private static float GetLevelPosition(int level)
    {
        int zone = (level - 1) / LevelsPerZone;
        int middle = zone * LevelsPerZone + LevelsPerZone / 2 + 1;
        return ZoneHeight * zone + ZoneHeight / (LevelsPerZone - 1) * (level + (DetectResolution.IsTablet ? TabletLevels : 0) - middle);
    }

    /// <summary>The area that is in the middle of the view at a height on the map.</summary>
    private static int GetZoneAt(float height) => (int)MathF.Round(height / ZoneHeight);

    private void GoToLevel(int level, Callback? callback, float speed)
    {
        float height = GetLevelPosition(level);
        if (MathF.Abs(Transform.Position.Y + height) > RollSaga.LongestWay)
            StartRoutine(GoFar(height, callback, speed));
        else
            _roll.GoToPosition(-height, callback, speed);
    }

    /// <summary>Waits for the land where such a way begins. Else the levels would stand in water at first.</summary>
    private IEnumerator<Wait?> GoFar(float height, Callback? callback, float speed)
    {
        // Until then only the player moves the map.
        _roll.SetPosition(Transform.Position.Y);
        float here = Transform.Position.Y;
        float start = height + MathF.CopySign(RollSaga.LongestWay, -here - height);
        Zone.Preload(GetZoneAt(start - ZoneHeight / 2));
        Zone.Preload(GetZoneAt(start + ZoneHeight / 2));
        for (float latest = Stage.Time.Passed + LongestWait; !Stage.Pictures.ReadyNow && Stage.Time.Passed < latest;)
            yield return null;
        // This one may come on the way.
        Zone.Preload(GetZoneAt(height));
        // A player who has done so goes their own way.
        if (Transform.Position.Y == here)
            _roll.GoToPosition(-height, callback, speed);
        else
            callback?.Invoke();
    }
}
