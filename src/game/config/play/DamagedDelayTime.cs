namespace Tesmer;

/// <summary>How long a hit thing waits before it shows it.</summary>
/// <param name="Matching">Seconds after a match on or beside it.</param>
/// <param name="Special">Seconds after a special car.</param>
public sealed record DamagedDelayTime(float Matching = 1, float Special = 1)
{
    public float GetDelayTime(DamageType damageType) => damageType switch
    {
        DamageType.Matching or DamageType.MatchingAdjacent => Matching,
        DamageType.TowTruck or DamageType.PoliceCar => Special,
        _ => 0,
    };
}
