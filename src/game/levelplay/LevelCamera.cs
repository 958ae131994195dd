namespace Tesmer;

/// <summary>
/// Looks at a level. Its board finds its place once: in a window that becomes narrower later on the camera sees more, so that the
/// whole board stays in view, between the panels.
/// </summary>
public sealed class LevelCamera : Component
{
    private Camera _camera = null!;
    private float _size;
    private float _aspect;

    /// <summary>The land, which always fills the view.</summary>
    public Transform? Land { get; set; }

    protected override void OnCreate()
    {
        _camera = Object.Get<Camera>()!;
        (_size, _aspect) = (_camera.Size, _camera.Aspect);
        Stage.Screen.Resized += Fit;
    }

    protected override void OnGone() => Stage.Screen.Resized -= Fit;

    private void Fit()
    {
        float more = MathF.Max(1, _aspect / _camera.Aspect);
        _camera.Size = _size * more;
        Land?.SetScale(more);
    }
}
