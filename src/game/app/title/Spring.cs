namespace Tesmer;

/// <summary>A value that swings back to 0 whenever it is pushed.</summary>
internal struct Spring(float stiffness, float damping)
{
    /// <summary>Longer steps would not calm down but blow up.</summary>
    private const float LongestStep = 1f / 60;

    public float Value { get; private set; }

    public float Speed { get; private set; }

    public void Push(float speed) => Speed += speed;

    public void Step(float seconds)
    {
        for (float step; seconds > 0; seconds -= step)
        {
            step = MathF.Min(seconds, LongestStep);
            Speed -= (stiffness * Value + damping * Speed) * step;
            Value += Speed * step;
        }
    }
}
