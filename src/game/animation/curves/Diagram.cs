namespace Tesmer;

/// <summary>A chain of stretches, each from one time and value to the next. Filled once, then only read: it may be shared.</summary>
public abstract class Diagram<T>
{
    private readonly List<Segment> _segments = [];

    public float EndTime => _segments[^1].EndTime;

    public T EndValue => _segments[^1].EndValue;

    /// <summary>Begins the chain.</summary>
    public void Construct(float startTime, T startValue, float endTime, T endValue) =>
        _segments.Add(CreateSegment(startTime, startValue, endTime, endValue));

    /// <summary>Goes on from the end to another time and value.</summary>
    public void Add(float time, T value) => _segments.Add(CreateSegment(EndTime, EndValue, time, value));

    /// <summary>The value of a time. Before the chain its first value holds, after it the last one.</summary>
    public T GetValue(float time)
    {
        int index = 0;
        while (index < _segments.Count - 1 && time > _segments[index].EndTime)
            index++;
        return _segments[index].GetValue(time);
    }

    /// <summary>The same for times that only grow. It remembers the stretch, and never skips the end of one.</summary>
    /// <param name="segmentIndex">Where the caller keeps the stretch; 0 to begin with.</param>
    public T GetValue(ref int segmentIndex, float time)
    {
        if (segmentIndex >= _segments.Count - 1)
            return _segments[^1].GetValue(time);
        Segment segment = _segments[segmentIndex];
        if (time < segment.EndTime)
            return segment.GetValue(time);
        return _segments[segmentIndex++].EndValue;
    }

    protected abstract Segment CreateSegment(float startTime, T startValue, float endTime, T endValue);

    /// <summary>A stretch of a diagram.</summary>
    public abstract class Segment(float startTime, T startValue, float endTime, T endValue)
    {
        public float StartTime => startTime;

        public T StartValue => startValue;

        public float EndTime => endTime;

        public T EndValue => endValue;

        public T GetValue(float time) =>
            time <= startTime ? startValue
            : time >= endTime ? endValue
            : GetValueAt((time - startTime) / (endTime - startTime));

        /// <param name="t">The part of the stretch, from 0 to 1.</param>
        protected abstract T GetValueAt(float t);
    }
}
