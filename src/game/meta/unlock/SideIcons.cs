using Brenvik;

namespace Tesmer;

/// <summary>
/// All icons of features beside the map. When a feature has been announced, its picture flies from the announcement to its place among
/// them, and the menu goes on.
/// </summary>
public sealed class SideIcons : Component
{
    /// <summary>From one look at the clock to the next.</summary>
    private const float ClockTime = 0.5f;

    private const float ShadeTime = 0.2f;
    private const float BeforeFlight = 0.2f;
    private const float FlightTime = 0.8f;
    private const float AfterFlight = 0.3f;

    /// <summary>The size in which the picture leaves the announcement, and that of an icon, in parts of its own.</summary>
    private const float FirstSize = 1.9f, LastSize = 0.5f;

    /// <summary>It doesn't fly closer to the upper edge of the screen.</summary>
    private const float SkyMargin = 170;

    private readonly List<SideIcon> _icons = [];
    private float _sinceClock;

    public LayoutView View { get; set; } = null!;

    /// <summary>The icon that opens a popup; none when there is no such icon.</summary>
    public SideIcon? Find(Type popup) => _icons.Find(icon => icon.Feature.Popup == popup);

    protected override void OnCreate()
    {
        View.Items("side icon", default).InitItems(SideFeatures.All.Count, (view, index) =>
        {
            SideFeature feature = SideFeatures.All[index];
            view.Root.Name = feature.Name;
            view.Root.Transform.SetParent(View[feature.IsOnTheRight ? "right icons" : "left icons"].Transform, worldPositionStays: false);
            _icons.Add(view.Root.Add<SideIcon>(icon => (icon.Feature, icon.View) = (feature, view)));
        });
        PopupHelper.OnAnyPopupClose += OnAnyPopupClose;
        Messenger.AddListener(EventID.NewRewardRushAppear, RefreshAll);
        Messenger.AddListener(EventID.RewardRushEnd, RefreshAll);
        Messenger.AddListener<UnlockFunctionType, Vector3>(EventID.UnlockFunction, OnUnlocked);
    }

    /// <summary>Much may have changed on the other pages.</summary>
    protected override void OnEnable() => RefreshAll();

    protected override void OnFrame()
    {
        _sinceClock += Stage.Time.UnscaledDelta;
        if (_sinceClock < ClockTime)
            return;
        _sinceClock = 0;
        _icons.ForEach(static icon => icon.CheckClock());
    }

    protected override void OnGone() => PopupHelper.OnAnyPopupClose -= OnAnyPopupClose;

    /// <summary>It may have been bought or taken there.</summary>
    private void OnAnyPopupClose(Type popupType) => RefreshAll();

    /// <summary>A feature whose table is damaged costs the others nothing.</summary>
    private void RefreshAll() => _icons.ForEach(static icon => Stage.Try(icon.Refresh));

    private void OnUnlocked(UnlockFunctionType function, Vector3 position)
    {
        // What has no icon has shown all of itself already.
        if (Running && MainMenu.Instance is { } menu && _icons.Find(icon => icon.Feature.Function == function && icon.Feature.Exists) is { } icon)
            menu.StartRoutine(Fly(menu, icon, position));
        else
            MainMenu.Instance?.RecheckUnlock();
    }

    /// <param name="menu">Runs it and holds the input: the icons may be put away meanwhile, when another page or a popup comes on show.</param>
    private IEnumerator<Wait?> Fly(MainMenu menu, SideIcon icon, Vector3 position)
    {
        Spectacle.Begin(menu);
        Image shade = View.Image("opening shade"), picture = View.Image("opening picture");
        float darkness = shade.Color.A;
        shade.Object.SetActive(true);
        shade.Color = shade.Color.WithAlpha(0);
        Tween.Alpha(shade, darkness, ShadeTime);
        icon.Await();
        picture.Sprite = icon.Picture;
        picture.Transform.Position = position;
        picture.Transform.SetScale(0);
        picture.Object.SetActive(true);
        Tween.Scale(picture.Transform, FirstSize, BeforeFlight).Ease(EaseType.BackOut);
        yield return Wait.Seconds(BeforeFlight);

        Transform sky = picture.Transform.Parent!;
        Vector2 goal = sky.ToLocal(new Vector2(icon.Transform.Position.X, icon.Transform.Position.Y));
        float height = Math.Clamp(sky.Rect!.Height / 2 - SkyMargin - goal.Y, 0, MathF.Abs(goal.Y) / 2);
        Tween.Scale(picture.Transform, LastSize, FlightTime).Ease(EaseType.SineInOut);
        yield return For(done => Tween.Jump(picture.Transform, goal, height, 1, FlightTime).Ease(EaseType.SineInOut).OnComplete(done.Invoke));

        Stage.Sound.Play("CollectTarget");
        EffectFactory.Instance.EffectMoveToTarget.Create(null, icon.Transform.Position);
        picture.Object.SetActive(false);
        icon.Arrive();
        yield return Wait.Seconds(AfterFlight);

        Tween fading = Tween.Alpha(shade, 0, ShadeTime).OnComplete(() =>
        {
            shade.Object.SetActive(false);
            shade.Color = shade.Color.WithAlpha(darkness);
        });
        // A popup that follows brings its own shade meanwhile.
        if (icon.Feature.OnArrived == null)
            yield return Wait.Until(() => !fading.Playing);
        // Only when what follows has begun: nobody gets a finger in between.
        Manager.Instance.DelayCall(ShadeTime, () => Spectacle.End(menu));
        if (icon.Feature.OnArrived is { } next)
            next(() => GoOn(icon));
        else
            GoOn(icon);
    }

    private static void GoOn(SideIcon icon)
    {
        icon.Refresh();
        MainMenu.Instance?.RecheckUnlock();
    }
}
