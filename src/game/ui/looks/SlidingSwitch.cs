/*
 * Draws a switch from one number, _part, which runs from 0 for off to 1 for on. OnCreate lays the
 * green track and the knob over the gray track; OnValueChange moves _part to its new end, and Show
 * turns each value into opacity, knob picture and position.
 */
using Brenvik;

namespace Tesmer;

/// <summary>A switch whose knob slides along a track that turns green.</summary>
public sealed class SlidingSwitch : Component, IToggleChange
{
    private const float SlideTime = 0.15f;

    /// <summary>How far the knob's middle lies from that of the track at either end.</summary>
    private const float Reach = 49;

    private Image _onTrack = null!;
    private Image _knob = null!;
    /// <summary>
    /// Below zero until the first value has come: that one is shown at once, later ones slide.
    /// </summary>
    private float _part = -1;
    private Tween _slide;

    public void OnValueChange(bool isOn)
    {
        _slide.Kill();
        float end = isOn ? 1 : 0;
        // A slide starts from the current part, so a switch turned back halfway doesn't jump.
        if (_part < 0)
            Show(end);
        else
            _slide = Tween.Value(this, _part, end, SlideTime, Show).Ease(EaseType.SineInOut).Unscaled();
    }

    protected override void OnCreate()
    {
        Object.Get<Image>()!.Sprite = Stage.Pictures.Get("ui/toggle-track-off");
        _onTrack = Add("ui/toggle-track-on");
        _knob = Add("ui/toggle-knob-on");
    }

    private void Show(float part)
    {
        _part = part;
        _onTrack.Color = Color.White.WithAlpha(part);
        _knob.Sprite = Stage.Pictures.Get(part > 0.5f ? "ui/toggle-knob-on" : "ui/toggle-knob-off");
        // Maps 0 to -49, 0.5 to the middle and 1 to 49.
        _knob.Rect.AnchoredPosition = new Vector2(Reach * (2 * part - 1), 0);
    }

    private Image Add(string picture)
    {
        var image = new StageObject(picture, Transform).Add<Image>();
        image.Sprite = Stage.Pictures.Get(picture);
        image.SetNativeSize();
        return image;
    }
}
