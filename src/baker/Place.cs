namespace TootleTown.Baking;

/// <summary>Where a picture lies on its page, in design pixels from the upper left corner.</summary>
internal sealed record Place(ArtFile Art, bool Shadow, int X, int Y)
{
    /// <summary>The picture's name in the list of pictures; a star marks those without their shadow, a plus the larger drawings.</summary>
    public string Name => Art.Name + (Shadow ? "" : "*") + (Art.Times > 1 ? "+" : "");
}
