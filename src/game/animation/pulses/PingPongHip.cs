namespace Tesmer;

/// <inheritdoc/>
/// <remarks>Its usual way is that of a hop: narrow while it is tall.</remarks>
public sealed class PingPongHip : PingPongScale
{
    public PingPongHip() => Construct(1, 0.9f, 1, 1.1f, 0.5f);

    protected override void OnFrame() => Pulse();
}
