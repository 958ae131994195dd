namespace TootleTown.Baking;

/// <summary>Where a picture lies on its page, in design pixels from the upper left corner.</summary>
internal sealed record Place(ArtFile Art, bool Shadow, int X, int Y)
{
    /// <summary>The picture's name in the list of pictures; a star marks those without their shadow.</summary>
    public string Name => Shadow ? Art.Name : Art.Name + "*";
}
