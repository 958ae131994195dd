using Tesmer;

namespace Brenvik;

/// <summary>
/// Keeps the screen evenly dark while popups follow each other: all their shades together are as dark as one alone. What is missing of that while
/// they come and go lies here, below them all, and fades a moment after the last one.
/// </summary>
internal sealed class PopupShade : Component
{
    /// <summary>How long it waits for the next popup, from when the last one begins to go.</summary>
    private const float Patience = 0.26f;

    /// <summary>How long a slow disk may keep it from fading.</summary>
    private const float LongestWait = 1;

    /// <summary>How much darkness goes in a second.</summary>
    private const float FadeSpeed = 4;

    /// <summary>For popups with a picture behind them.</summary>
    private static readonly Color _usual = UIFactory.Ink.WithAlpha(0.55f);

    private Image _image = null!;

    /// <summary>The uppermost popup, also when it has gone.</summary>
    private PopupSpring? _last;

    /// <summary>For how long it has been darker than it needs to be.</summary>
    private float _spare;

    /// <summary>How much of what is behind the popups can't be seen: 0 for nothing, 1 for all.</summary>
    public float Darkness { get; private set; }

    /// <summary>
    /// Whether a popup has made room for the last one and will come back: the last one is out of sight, but its gifts still fly, or the store is asked.
    /// </summary>
    public bool AwaitsPopup =>
        _last.OrNone() is { Running: false } last && last.Object.Get<PopupBehaviour>() is { IsOpened: true } leaver && PoolManager.Instance.HasHidden(leaver);

    /// <summary>What it hides was out of sight so long that its pictures have to come again.</summary>
    private bool AwaitsPictures => Darkness >= 1 && _spare < LongestWait && !Stage.Pictures.ReadyNow;

    protected override void OnCreate()
    {
        _image = Object.Add<Image>();
        (_image.FillsWindow, _image.TakesPointer) = (true, false);
        _image.Rect.Stretch();
    }

    protected override void OnLateFrame()
    {
        float goal = 0;
        foreach (Transform child in Transform.Parent!.Children)
        {
            if (child.Object.Get<PopupSpring>() is not { Running: true, IsLeaving: false, Ground: { } ground } popup)
                continue;
            Color shade = ground.Sprite == null ? ground.Color : _usual;
            if (shade.A * popup.Presence >= Darkness)
                (Darkness, _image.Color) = (shade.A * popup.Presence, shade);
            goal = MathF.Max(goal, shade.A);
            _last = popup;
        }
        _spare = Darkness > goal && !AwaitsPopup ? _spare + Stage.Time.UnscaledDelta : 0;
        if (_spare > (goal > 0 ? 0 : Patience) && !AwaitsPictures)
            Darkness = MathF.Max(Darkness - FadeSpeed * Stage.Time.UnscaledDelta, goal);
        Spread();
    }

    /// <summary>Gives each shade its part, the uppermost first. Pictures stay as they are: they hide all that is behind them.</summary>
    private void Spread()
    {
        Listing<Transform> popups = Transform.Parent!.Children;
        float light = 1;
        for (int i = popups.Count - 1; i >= 0; i--)
        {
            if (popups[i].Object.Get<PopupSpring>() is not { Running: true, Ground: { Sprite: null, Color.A: > 0 and < 1 and var depth } } popup)
                continue;
            float part = MathF.Min(depth * popup.Presence, GetMissing(light));
            popup.ShowGround(part / depth);
            light *= 1 - part;
        }
        _image.Color = _image.Color.WithAlpha(GetMissing(light));
        _image.Enabled = _image.Color.A > 0;
    }

    /// <param name="light">What the shades above let through.</param>
    private float GetMissing(float light) => MathF.Max(1 - (1 - Darkness) / light, 0);
}
