/*
 * Reads one word of a pose's list of parts into a name and either a move or a turn, never both.
 * PuppetTable calls it for each word, and PuppetBuilder applies the result.
 */
using System.Globalization;
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A part of a figure in a pose, perhaps with a place or turn of its own: "scarf:turn=46", "hand:move=4,-10".</summary>
internal readonly record struct PuppetPart(string Name, Vector2 Move, float Turn)
{
    public static PuppetPart Read(TableRow row, string word)
    {
        string[] words = word.Split(':', '=', ',');
        // "hand:move=4,-10" splits into hand, move, 4 and -10, of which the last two become
        // numbers. Unreadable ones become NaN, which the switch looks for first.
        float[] numbers = [.. words.Skip(2).Select(static text => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : float.NaN)];
        return (words, numbers) switch
        {
            _ when numbers.Contains(float.NaN) => throw row.Fault($"'{word}' has no number behind '='"),
            ([string name], _) => new(name, Vector2.Zero, 0),
            ([string name, "turn", _], [float degrees]) => new(name, Vector2.Zero, degrees),
            ([string name, "move", _, _], [float x, float y]) => new(name, new Vector2(x, y), 0),
            _ => throw row.Fault($"'{word}' is no part of a figure: write NAME, NAME:turn=5 or NAME:move=3,4"),
        };
    }
}
