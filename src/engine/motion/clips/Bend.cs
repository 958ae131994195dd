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
        _rest = property.Read(subject);
        _fader = property == MotionProperty.Alpha ? new Fader(subject) : null;
        Neutral = property == MotionProperty.Active ? _rest : property.Neutral();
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
        if (_fader != null)
            _fader.Set(value);
        else
            _property.Write(_subject, _property switch
            {
                MotionProperty.LocalScaleX or MotionProperty.LocalScaleY => _rest * value,
                MotionProperty.Active => value,
                _ => _rest + value,
            });
    }
}
