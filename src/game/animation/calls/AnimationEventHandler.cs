namespace Tesmer;

/// <summary>Tells the game when the clips of its object's animator come to a moment that it waits for.</summary>
public sealed class AnimationEventHandler : Component
{
    public Callback<AnimationEventType>? Callback { get; set; }

    public void OnTrigger(AnimationEventType type) => Callback?.Invoke(type);

    protected override void OnCreate()
    {
        if (Object.Get<Animator>() is not { } animator)
            return;
        foreach (AnimationEventType type in Enum.GetValues<AnimationEventType>())
            animator.Listen(type.ToString(), () => OnTrigger(type));
    }
}
