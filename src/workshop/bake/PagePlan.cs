using System.Security.Cryptography;
using System.Text;

namespace TootleTown.Workshop.Baking;

/// <summary>A page to be drawn: which pictures, and where they lie.</summary>
internal sealed class PagePlan(int width, int height, IReadOnlyList<Place> places)
{
    /// <summary>Raise it when pages are drawn or written in another way: all of them are made anew.</summary>
    private const int Version = 1;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public IReadOnlyList<Place> Places { get; } = places;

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
