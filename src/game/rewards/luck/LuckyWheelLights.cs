namespace Tesmer;

/// <summary>The lights along the rim: at rest every second one is on, in turns; while the wheel spins they go on one after another.</summary>
public sealed class LuckyWheelLights : Component
{
    private const int Count = 24;
    private const float Angle = 360f / Count;
    private const float RestTime = 0.5f;
    private const float SpinTime = 0.3f;

    /// <summary>Three rows of lights fill side by side.</summary>
    private const int Row = Count / 3;

    private readonly List<Image> _lamps = [];
    private Sprite _on = null!, _off = null!;
    private float _left;
    private int _step;

    public LayoutView View { get; set; } = null!;

    public bool IsSpinning
    {
        get;
        set => (field, _step, _left) = (value, 0, 0);
    }

    /// <summary>After a win they blink three times as fast.</summary>
    public bool IsHasty { get; set; }

    protected override void OnCreate()
    {
        (_on, _off) = (Stage.Pictures.Get("meta/lucky-wheel-light-on"), Stage.Pictures.Get("meta/lucky-wheel-light-off"));
        View.Items("light", default).InitItems(Count, (light, index) =>
        {
            light.Root.Transform.LocalRotation = -(index + 0.5f) * Angle;
            _lamps.Add(light.Image("lamp"));
        });
    }

    protected override void OnFrame()
    {
        _left -= Stage.Time.UnscaledDelta;
        if (_left > 0)
            return;
        _left = IsSpinning ? SpinTime : IsHasty ? RestTime / 3 : RestTime;
        for (int i = 0; i < Count; i++)
            _lamps[i].Sprite = (IsSpinning ? i % Row >= Row - 1 - _step % Row : i % 2 == _step % 2) ? _on : _off;
        _step++;
    }
}
