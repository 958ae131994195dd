/*
 * Plays short series of numbered pictures in a grid of two columns. Build makes a stand for each
 * entry of _books, loads its pictures in order and leaves the playing to a FlipBook beside the
 * SpriteRenderer.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Things that are drawn picture by picture.</summary>
internal static class FlipBooksPage
{
    /// <summary>The pictures of each, without their numbers, how many there are, and the time that one stands.</summary>
    private static readonly (string Name, int Count, float Seconds)[] _books =
    [
        ("effects/snow-sparkle", 8, 0.1f), ("effects/paint-right", 4, 0.1f), ("effects/paint-end", 7, 0.1f), ("effects/lamp-flash-red", 5, 0.07f),
        ("vehicles/helicopter-rotor", 4, 0.03f), ("fixtures/tape-lock-spread", 3, 0.1f),
    ];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        for (int i = 0; i < _books.Length; i++)
        {
            (string name, int count, float seconds) = _books[i];
            var stand = new StageObject(name);
            // Book 3 stands in the right column of the second row, at x 2.5 and y 0.
            stand.Transform.LocalPosition = new Vector3(i % 2 * 5 - 2.5f, 5.5f - i / 2 * 5.5f, 0);
            stand.Transform.LocalScale = new Vector3(1.8f, 1.8f, 1);
            stand.Add<SpriteRenderer>();
            stand.Add<FlipBook>(book =>
            {
                // Numbers start at 1: a count of 3 asks for the pictures ending in -1, -2 and -3.
                // The count in _books must therefore match the pictures that exist.
                book.Pictures = [.. Enumerable.Range(1, count).Select(number => Stage.Pictures.Get($"{name}-{number}"))];
                book.PictureTime = seconds;
            });
        }
    }
}
