/*
 * Passes bumps and serialization of the rear half on to its ContainerTruck2, so Construct must
 * have run before either is asked for.
 */
namespace Tesmer;

/// <summary>The rear half of a long truck.</summary>
public sealed class Trailer : Entity
{
    private ContainerTruck2 _truck = null!;

    public override EntityType Type => EntityType.ContainerTruck2;

    public override bool LayoutEnabled => false;

    public override bool CanHighlightJump => false;

    public void Construct(ContainerTruck2 truck) => _truck = truck;

    public override void OnBumped(Direction direction) => _truck.OnBumped(direction);

    public override string Serialize() => _truck.Serialize(isTrailer: true);
}
