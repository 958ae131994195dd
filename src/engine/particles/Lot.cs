namespace TootleTown.Engine;

/// <summary>A number that each particle draws for itself, between two ends.</summary>
internal readonly record struct Lot(float From, float To)
{
    public Lot(float always) : this(always, always)
    {
    }

    /// <summary>The number a part of the way from one end to the other.</summary>
    public float At(float part) => From + (To - From) * part;
}
