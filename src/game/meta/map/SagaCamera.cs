namespace Tesmer;

/// <summary>Looks at a map. On screens that are narrower than usual it sees more of the way, so that its whole width stays in view.</summary>
public sealed class SagaCamera : Component, ISagaCamera
{
    /// <summary>Half the height that it sees on a usual screen.</summary>
    public const float UsualSize = 9.6f;

    /// <summary>The colour of the rivers: land that comes a moment late rises from them.</summary>
    private static readonly Color _water = Color.Parse("#5CC8F5");

    public Camera Camera => field ??= Object.Get<Camera>()!;

    public float OrthographicSize => Camera.Size;

    /// <summary>How much more it sees above and below than on a usual screen.</summary>
    public float Extra => Camera.Size - UsualSize;

    protected override void OnCreate()
    {
        Brenvik.PoolManager.Instance.AddInScene(Object);
        (Camera.Background, Camera.FillsWindow) = (_water, true);
        Stage.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnGone() => Stage.Screen.Resized -= Fit;

    private void Fit() => Camera.Size = UsualSize * MathF.Max(1, DetectResolution.OrthographicSize);
}
