using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a value on a track and lets it be dragged. Without a handle to drag it is a bar that only shows.</summary>
public sealed class Slider : Control, IDraggable
{
    private float _value;

    public Slider() => Swell = 1;

    public float Min { get; set { field = value; Value = _value; Show(); } }

    public float Max { get; set { field = value; Value = _value; Show(); } } = 1;

    /// <summary>Keeps to whole numbers.</summary>
    public bool Whole { get; set { field = value; Value = _value; } }

    /// <summary>The picture that fills the track up to the value.</summary>
    public Image? Fill { get; set { field = value; Show(); } }

    /// <summary>Stands at the value; it moves along its parent.</summary>
    public UIRect? Handle { get; set { field = value; Show(); } }

    public float Value
    {
        get => _value;
        set
        {
            float allowed = Math.Clamp(Whole ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
            if (allowed == _value)
                return;
            _value = allowed;
            Show();
            Changed?.Invoke(allowed);
        }
    }

    /// <summary>The value as a part of the track, from 0 to 1.</summary>
    public float Part => Max > Min ? (_value - Min) / (Max - Min) : 0;

    public event Action<float>? Changed;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public bool Wants(Vector2 way) => Handle != null && MathF.Abs(way.X) >= MathF.Abs(way.Y);

    public void OnDragBegin(Pointer pointer) { }

    public void OnDrag(Pointer pointer) => Follow(pointer);

    public void OnDragEnd(Pointer pointer) { }

    private void Follow(Pointer pointer)
    {
        if (Handle == null || !Usable)
            return;
        Bounds track = Rect.Bounds;
        Value = Min + (Transform.ToLocal(pointer.World).X - track.Left) / track.Width * (Max - Min);
    }

    private void Show()
    {
        if (Fill != null)
            Fill.Fill = Part;
        if (Handle == null)
            return;
        Handle.AnchorMin = new Vector2(Part, Handle.AnchorMin.Y);
        Handle.AnchorMax = new Vector2(Part, Handle.AnchorMax.Y);
        Handle.AnchoredPosition = Handle.AnchoredPosition with { X = 0 };
    }
}
