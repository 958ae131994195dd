namespace TootleTown.Engine;

/// <summary>
/// A value that changes over time, led through keys. Before the first key its value holds, after the last key the last one.
/// </summary>
public sealed class Curve
{
    /// <summary>From 0 to 1 in a second, evenly.</summary>
    public static readonly Curve Identity = new(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1));

    private readonly CurveKey[] _keys;

    /// <exception cref="ArgumentException">There is no key, or the times don't rise.</exception>
    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        if (keys.IsEmpty)
            throw new ArgumentException("a curve needs a key");
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].Time <= keys[i - 1].Time)
                throw new ArgumentException($"the key at {keys[i].Time} comes after one at {keys[i - 1].Time}");
        _keys = keys.ToArray();
        for (int i = 0; i < _keys.Length; i++)
            if (float.IsNaN(_keys[i].In))
                _keys[i] = _keys[i] with { In = SoftSlope(keys, i), Out = SoftSlope(keys, i) };
    }

    public ReadOnlySpan<CurveKey> Keys => _keys;

    /// <summary>The time of the last key.</summary>
    public float Length => _keys[^1].Time;

    public float FirstValue => _keys[0].Value;

    public float LastValue => _keys[^1].Value;

    public float Evaluate(float time)
    {
        CurveKey[] keys = _keys;
        // Also answers the first value for a time that is no number.
        if (!(time > keys[0].Time))
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;
        int next = 1;
        while (keys[next].Time <= time)
            next++;
        ref readonly CurveKey a = ref keys[next - 1];
        ref readonly CurveKey b = ref keys[next];
        if (a.Hold)
            return a.Value;
        float span = b.Time - a.Time;
        float u = (time - a.Time) / span;
        return a.Value + (b.Value - a.Value) * u * u * (3 - 2 * u) + span * u * (1 - u) * ((1 - u) * a.Out - u * b.In);
    }

    /// <summary>The slope that passes through a key without ever swinging past it.</summary>
    private static float SoftSlope(ReadOnlySpan<CurveKey> keys, int i)
    {
        if (i == 0 || i == keys.Length - 1)
            return 0;
        float before = (keys[i].Value - keys[i - 1].Value) / (keys[i].Time - keys[i - 1].Time);
        float after = (keys[i + 1].Value - keys[i].Value) / (keys[i + 1].Time - keys[i].Time);
        return before * after > 0 ? 2 * before * after / (before + after) : 0;
    }
}
