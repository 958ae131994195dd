using Tesmer;

namespace Brenvik;

/// <summary>
/// The shade that stays behind when a popup goes. Whatever follows finds it there and goes on with it, so that the screen doesn't flicker; when
/// nothing does, it fades.
/// </summary>
internal sealed class LeftShade : Component
{
    /// <summary>How long it waits for the next popup.</summary>
    private const float Patience = 0.08f;

    private const float FadeTime = 0.15f;

    /// <summary>How long a slow disk may keep it from fading.</summary>
    private const float LongestWait = 1;

    private static LeftShade? _last;

    private Image _image = null!;
    private PopupBehaviour? _leaver;
    private float _depth;
    private float _patience;
    private bool _isKept;

    /// <summary>How much of it is left: 1 for all, 0 for nothing.</summary>
    public static float Rest => _last.OrNone() is { } shade ? shade._image.Color.A / shade._depth : 0;

    /// <summary>Whether it waits for a popup that is going to come back.</summary>
    public static bool IsWaiting => _last.OrNone() is { AwaitsPopup: true };

    /// <summary>What the leaver was opened for isn't over, and another popup has made room for it.</summary>
    private bool AwaitsPopup => _leaver is { IsOpened: true } && PoolManager.Instance.HasHidden(_leaver);

    /// <summary>It hides everything, and what is behind it was out of sight so long that its pictures have to come again.</summary>
    private bool AwaitsPictures => _image.Color.A >= 1 && _patience > -LongestWait && !Stage.Pictures.ReadyNow;

    /// <param name="leaver">It lies below this popup, and all others.</param>
    /// <param name="color">How dark it is at most.</param>
    /// <param name="rest">How much of it was seen.</param>
    /// <param name="seconds">How long the popup can still be seen.</param>
    public static void Leave(StageObject leaver, Color color, float rest, float seconds)
    {
        Drop();
        if (rest <= 0)
            return;
        _last = new StageObject("left shade", leaver.Transform.Parent!).Add<LeftShade>();
        _last.Transform.MoveToFirst();
        (_last._leaver, _last._depth, _last._patience) = (leaver.Get<PopupBehaviour>(), color.A, seconds + Patience);
        _last._image.Color = color.WithAlpha(color.A * rest);
    }

    /// <summary>It stays as it is: something comes that will cover it.</summary>
    public static void Keep()
    {
        if (_last.OrNone() is { } shade)
            shade._isKept = true;
    }

    public static void Drop()
    {
        if (_last.OrNone() is { } shade)
        {
            // What is destroyed is still seen in this frame.
            shade.Object.SetActive(false);
            shade.Object.Destroy();
        }
        _last = null;
    }

    protected override void OnCreate()
    {
        _image = Object.Add<Image>();
        (_image.FillsWindow, _image.TakesPointer) = (true, false);
        _image.Rect.Stretch();
    }

    protected override void OnFrame()
    {
        if (_isKept || AwaitsPopup || (_patience -= Stage.Time.UnscaledDelta) > 0 || AwaitsPictures)
            return;
        float alpha = _image.Color.A - _depth * Stage.Time.UnscaledDelta / FadeTime;
        _image.Color = _image.Color.WithAlpha(MathF.Max(alpha, 0));
        if (alpha <= 0)
            Drop();
    }
}
