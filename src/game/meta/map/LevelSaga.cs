namespace Tesmer;

/// <summary>A level of the saga on the map: its number or what opens there, its colour, and its stars.</summary>
public sealed class LevelSaga : BaseLevelSaga
{
    private const int StarCount = 3;

    /// <summary>How long the ring around the newest level takes to grow and shrink, and by how much.</summary>
    private const float GlowTime = 0.8f;
    private const float GlowSize = 1.08f;

    private const float StarTime = 0.3f;
    private const float StarPause = 0.08f;

    public static readonly Template Template = new("level", static root => root.Add<LevelSaga>().Build());

    /// <summary>In the order in which they are earned. The middle one lies over the others.</summary>
    private static readonly (Vector2 Place, float Scale, int Order)[] _starPlaces =
        [(new(-0.4f, -0.51f), 0.86f, 3), (new(0, -0.61f), 1, 4), (new(0.4f, -0.51f), 0.86f, 3)];

    private readonly SpriteRenderer[] _stars = new SpriteRenderer[StarCount];
    private SpriteRenderer _glow = null!;
    private SpriteRenderer _face = null!;
    private UnlockItemOnMap _feature = null!;
    private bool _hasLevelUnlock;
    private bool _hardLevel;
    private int _star;

    /// <param name="newLevel">Still looks locked: the player's picture has yet to jump there.</param>
    public void SetLevelData(int level, bool isLevelUnlock, bool isHard, int star, bool newLevel)
    {
        Change(level);
        CanPlay = isLevelUnlock;
        Level = level;
        _hardLevel = isHard;
        _star = star;
        Show(isLevelUnlock && !newLevel);
        _hasLevelUnlock = LevelUnlockFunctionTableAsset.Instance.HasUnlockFunction(level, out Sprite? icon);
        TextLevel.Enabled = !_hasLevelUnlock;
        _feature.Object.SetActive(_hasLevelUnlock);
        if (icon != null)
            _feature.SetData(icon);
    }

    /// <summary>The player's picture has landed on it: it takes its colour, and its stars wait to be earned.</summary>
    public void Unlock()
    {
        Show(isUnlocked: true);
        Tween.PunchScale(_face.Transform, new Vector3(0.12f, 0.12f, 0), 0.5f, 4);
        for (int i = 0; i < StarCount; i++)
        {
            Transform star = _stars[i].Transform;
            star.SetScale(0);
            Tween.Scale(star, _starPlaces[i].Scale, StarTime).Ease(EaseType.BackOut).Delay(i * StarPause);
        }
    }

    public override void SelectLevel()
    {
        if (CanPlay)
            base.SelectLevel();
        else if (_hasLevelUnlock)
            PanelHelper.OnShowNoticeFormat(TextID.Level_Locked_Format, Level);
    }

    private void Build()
    {
        Construct();
        _glow = AddPicture("glow", -1);
        _glow.Sprite = Stage.Pictures.Get("map/level-button-glow");
        _face = AddPicture("face", 0);
        _feature = UnlockItemOnMap.Create(ItemTransform, new Vector2(0, 0.12f), MapOrders.Level + 1);
        for (int i = 0; i < StarCount; i++)
            _stars[i] = AddPicture("star", _starPlaces[i].Order, _starPlaces[i].Place, _starPlaces[i].Scale);
    }

    protected override void OnFrame()
    {
        if (_glow.Enabled)
            _glow.Transform.SetScale(float.Lerp(1, GlowSize, 0.5f - 0.5f * MathF.Cos(Stage.Time.Now / GlowTime * MathF.PI)));
    }

    private void Show(bool isUnlocked)
    {
        ColorType color = (isUnlocked, _hardLevel) switch
        {
            (true, false) => ColorType.Green,
            (true, true) => ColorType.Red,
            (false, false) => ColorType.Gray,
            _ => ColorType.Gray2,
        };
        _face.Sprite = UIFactory.GetItemLevelSprite(color);
        TextLevel.Outline = UIFactory.GetTextOutline(color);
        _glow.Enabled = isUnlocked && Level == GamePrefs.MaxLevel;
        for (int i = 0; i < StarCount; i++)
        {
            _stars[i].Enabled = isUnlocked;
            _stars[i].Sprite = Stage.Pictures.Get(i < _star ? "map/level-star-full" : "map/level-star-empty");
        }
    }
}
