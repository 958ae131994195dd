using System.Security.Cryptography;
using System.Text;

namespace TootleTown.Baking;

/// <summary>A page to be drawn: which pictures, and where they lie.</summary>
internal sealed class PagePlan(int width, int height, IReadOnlyList<Place> places)
{
    /// <summary>Raise it when pages are drawn or written in another way: all of them are made anew.</summary>
    private const int Version = 3;

    /// <summary>Pictures of this size are backgrounds: soft enough to be enlarged a little, and far too large to be kept larger.</summary>
    private const int BackgroundArea = 2_000_000;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public IReadOnlyList<Place> Places { get; } = places;

    /// <summary>The scales it is drawn in, the smallest first.</summary>
    public float[] Scales { get; } = places is [{ Art: { Width: var w, Height: var h } }] && w * h > BackgroundArea ? PicturePage.Scales[..^1] : PicturePage.Scales;

    /// <summary>Tells roughly how long it takes to draw it.</summary>
    public long Effort => (long)Width * Height + Places.Sum(place => place.Art.Text.Length) * 20L;

    /// <summary>Made from everything that goes into the page: the same name is the same page.</summary>
    public string Name { get; } = NameOf(places);

    private static string NameOf(IReadOnlyList<Place> places)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
        foreach (Place place in places)
            hash.AppendData(Encoding.UTF8.GetBytes($"{Version} {place.X} {place.Y} {place.Shadow} {place.Art.Text}"));
        return Convert.ToHexStringLower(hash.GetHashAndReset())[..16];
    }
}
