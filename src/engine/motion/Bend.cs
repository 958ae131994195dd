namespace TootleTown.Engine;

/// <summary>One property of one object, bent away from the rest in which the object was built.</summary>
/// <remarks>Places and angles are added to the rest, sizes and opacity multiplied with it; being active is set.</remarks>
internal sealed class Bend
{
    private readonly StageObject _subject;
    private readonly MotionProperty _property;
    private readonly float _rest;
    private readonly Fader? _fader;

    public Bend(StageObject subject, string path, MotionProperty property)
    {
        (_subject, Path, _property) = (subject, path, property);
        Transform place = subject.Transform;
        _rest = property switch
        {
            MotionProperty.LocalPositionX => place.LocalPosition.X,
            MotionProperty.LocalPositionY => place.LocalPosition.Y,
            MotionProperty.LocalScaleX => place.LocalScale.X,
            MotionProperty.LocalScaleY => place.LocalScale.Y,
            MotionProperty.EulerAnglesRawZ => place.LocalRotation,
            MotionProperty.Active => subject.ActiveSelf ? 1 : 0,
            _ => 1,
        };
        _fader = property == MotionProperty.Alpha ? new Fader(subject) : null;
        Neutral = property switch
        {
            MotionProperty.LocalPositionX or MotionProperty.LocalPositionY or MotionProperty.EulerAnglesRawZ => 0,
            MotionProperty.Active => _rest,
            _ => 1,
        };
        Value = Neutral;
    }

    public string Path { get; }

    /// <summary>The value that leaves the object at its rest.</summary>
    public float Neutral { get; }

    /// <summary>The value that it has now.</summary>
    public float Value { get; private set; }

    /// <summary>The value that it had when the present clip began.</summary>
    public float Before { get; set; }

    /// <summary>What the present clip does with it, if anything.</summary>
    public Curve? Curve { get; set; }

    public bool Is(MotionTrack track) => track.Property == _property && track.Path == Path;

    /// <summary>Moves on from <see cref="Before"/> to a value; only a change touches the object.</summary>
    /// <param name="part">How much of the way is done.</param>
    public void Set(float value, float part)
    {
        if (part < 1 && _property != MotionProperty.Active)
            value = Before + (value - Before) * part;
        if (value == Value)
            return;
        Value = value;
        Transform place = _subject.Transform;
        switch (_property)
        {
            case MotionProperty.LocalPositionX:
                place.LocalPosition = place.LocalPosition with { X = _rest + value };
                break;
            case MotionProperty.LocalPositionY:
                place.LocalPosition = place.LocalPosition with { Y = _rest + value };
                break;
            case MotionProperty.LocalScaleX:
                place.LocalScale = place.LocalScale with { X = _rest * value };
                break;
            case MotionProperty.LocalScaleY:
                place.LocalScale = place.LocalScale with { Y = _rest * value };
                break;
            case MotionProperty.EulerAnglesRawZ:
                place.LocalRotation = _rest + value;
                break;
            case MotionProperty.Alpha:
                _fader!.Set(value);
                break;
            case MotionProperty.Active:
                _subject.SetActive(value > 0);
                break;
        }
    }
}
