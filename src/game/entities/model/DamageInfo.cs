namespace Tesmer;

/// <summary>What a hit knows of where it comes from. Two records serve all hits: nobody keeps one beyond the call.</summary>
public sealed class DamageInfo
{
    private static readonly DamageInfo _sharedDamageColor = new();
    private static readonly DamageInfo _sharedDamageOwner = new();

    private DamageInfo()
    {
    }

    /// <summary>The colour of the group that was matched.</summary>
    public EntityColor Color { get; private set; } = EntityColor.None;

    /// <summary>The special car that deals the hits.</summary>
    public Entity? Owner { get; private set; }

    /// <summary>How many cars of the group touch the cell that is hit.</summary>
    public int AdjacentDamageCount { get; set; }

    public static DamageInfo SharedDamageColor(EntityColor color)
    {
        _sharedDamageColor.Color = color;
        return _sharedDamageColor;
    }

    public static DamageInfo SharedDamageOwner(Entity owner)
    {
        _sharedDamageOwner.Owner = owner;
        return _sharedDamageOwner;
    }
}
