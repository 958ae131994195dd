namespace Tesmer;

/// <summary>Cars that leave together.</summary>
public sealed class MatchingGroup
{
    /// <summary>In the order of their cells.</summary>
    public List<Car> Cars { get; } = [];

    /// <summary>What they leave behind; none for three.</summary>
    public SpecialCarType SpecialCarType { get; set; } = SpecialCarType.None;

    /// <summary>Where they meet, in the world.</summary>
    public Vector3 Center { get; set; }

    public EntityColor Color => Cars[0].Color;
}
