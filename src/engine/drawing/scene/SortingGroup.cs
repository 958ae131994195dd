using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>Draws everything on and below its object as one: sorted among itself, then as a whole against the rest.</summary>
public sealed class SortingGroup : Sorted
{
    internal List<Sorted> Members { get; } = [];

    protected override void Draw(Painter painter) => Scenery.DrawAll(CollectionsMarshal.AsSpan(Members), painter);
}
