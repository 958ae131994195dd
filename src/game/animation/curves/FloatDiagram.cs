namespace Tesmer;

/// <summary>Numbers joined by straight lines.</summary>
public sealed class FloatDiagram : Diagram<float>
{
    public const char Separator = ',';

    /// <param name="timeValues">A time, its value, the next time, its value, and so on.</param>
    /// <exception cref="ArgumentException">There are fewer than two pairs, or half of one is missing.</exception>
    public FloatDiagram(params ReadOnlySpan<float> timeValues)
    {
        if (timeValues.Length < 4 || timeValues.Length % 2 != 0)
            throw new ArgumentException($"a diagram needs two pairs of time and value or more, not {timeValues.Length} numbers");
        Construct(timeValues[0], timeValues[1], timeValues[2], timeValues[3]);
        for (int i = 4; i < timeValues.Length; i += 2)
            Add(timeValues[i], timeValues[i + 1]);
    }

    /// <summary>Reads the same numbers from a text, parted by commas.</summary>
    public FloatDiagram(string text)
        : this([.. text.Split(Separator, StringSplitOptions.RemoveEmptyEntries).Select(piece => piece.ToFloat(0))])
    {
    }

    protected override Segment CreateSegment(float startTime, float startValue, float endTime, float endValue) =>
        new FloatSegment(startTime, startValue, endTime, endValue);

    public sealed class FloatSegment(float startTime, float startValue, float endTime, float endValue)
        : Segment(startTime, startValue, endTime, endValue)
    {
        protected override float GetValueAt(float t) => StartValue + (EndValue - StartValue) * t;
    }
}
