namespace Tesmer;

/// <summary>Lets animations start effects: two of them, each at a place of its own.</summary>
public sealed class PlayEffect : Component
{
    public Template? Effect { get; set; }

    /// <summary>Where the first one begins; at the object's own place when there is none.</summary>
    public Transform? Position { get; set; }

    public Template? Effect2 { get; set; }

    /// <inheritdoc cref="Position"/>
    public Transform? Position2 { get; set; }

    public void Play() => Effect.Create(Context.EffectParent, (Position ?? Transform).Position);

    public void Play2() => Effect2.Create(Context.EffectParent, (Position2 ?? Transform).Position);
}
