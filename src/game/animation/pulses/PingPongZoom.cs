namespace Tesmer;

/// <inheritdoc/>
/// <remarks>Its usual way is to come nearer.</remarks>
public class PingPongZoom : PingPongScale
{
    public PingPongZoom() => Construct(1, 1.1f, 1, 1.1f, 0.5f);

    public void Replay() => Begin();

    protected override void OnFrame() => Pulse();
}
