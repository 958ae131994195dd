namespace Tesmer;

/// <summary>Pulses a part of a button for as long as the button can be used.</summary>
public sealed class PingPongZoom2 : PingPongZoom
{
    private Vector3 _defaultScale;

    /// <summary>What is pulsed. Set it before the component is created.</summary>
    public Transform Part { get; set; } = null!;

    protected override Transform Target => Part;

    protected override void OnCreate()
    {
        _defaultScale = Part.LocalScale;
        if (Object.Get<IButton>() is not { } button)
            return;
        button.OnInteractableChanged += OnInteract;
        Enabled = button.Interactable;
    }

    protected override void OnDisable() => Part.LocalScale = _defaultScale;

    private void OnInteract(bool interactable) => Enabled = interactable;
}
