namespace Tesmer;

/// <summary>Lets an object drift to the right across the whole window, and come again from the left.</summary>
internal sealed class Drift : Component
{
    /// <summary>How far it is out of sight before it turns back: more than half the width of what drifts.</summary>
    private const float Beyond = 2.5f;

    /// <summary>Units a second.</summary>
    public float Speed { get; set; }

    /// <summary>Seconds until it comes again.</summary>
    public float Pause { get; set; }

    protected override void OnFrame()
    {
        Bounds seen = Camera.Main!.WindowBounds;
        Vector3 place = Transform.LocalPosition;
        place.X += Speed * Stage.Time.Delta;
        if (place.X > seen.Right + Beyond)
            place.X = seen.Left - Beyond - Pause * Speed;
        Transform.LocalPosition = place;
    }
}
