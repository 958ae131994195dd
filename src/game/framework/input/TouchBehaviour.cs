/*
 * Passes the first finger on to overridable handlers: in each frame OnFrame runs UpdateTouch,
 * which lets the controller read the touch and call back into this object, its listener since
 * construction.
 */
namespace Tesmer;

/// <summary>The base of scenes that follow one finger.</summary>
public abstract class TouchBehaviour : Component, ITouchListener
{
    private readonly TouchController _controller = new();

    protected TouchBehaviour() => _controller.Listener = this;

    public bool Interactable
    {
        get => _controller.Interactable;
        set => _controller.Interactable = value;
    }

    /// <inheritdoc cref="TouchController.IsCheckPointerOverStageObject"/>
    public bool IsCheckPointerOverStageObject
    {
        get => _controller.IsCheckPointerOverStageObject;
        set => _controller.IsCheckPointerOverStageObject = value;
    }

    /// <summary>
    /// The answer decides whether the finger is followed: after false, neither its moves nor its
    /// release arrive.
    /// </summary>
    public virtual bool OnTouchPressed(Vector3 pos) => false;

    public virtual bool OnTouchMoved(Vector3 pos) => false;

    public virtual void OnTouchReleased(Vector3 pos)
    {
    }

    protected virtual void UpdateTouch() => _controller.Update();

    protected override void OnFrame() => UpdateTouch();
}
