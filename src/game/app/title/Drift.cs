namespace Tesmer;

/// <summary>Lets an object drift to the right, and come again from the left. It does so alike in all windows: the sky stays when one grows.</summary>
internal sealed class Drift : Component
{
    /// <summary>From the middle to where it turns back, out of sight even in the widest windows.</summary>
    private const float Reach = 37;

    /// <summary>Units a second.</summary>
    public float Speed { get; set; }

    protected override void OnFrame()
    {
        Vector3 place = Transform.LocalPosition;
        place.X += Speed * Stage.Time.Delta;
        if (place.X > Reach)
            place.X -= 2 * Reach;
        Transform.LocalPosition = place;
    }
}
