using System.Globalization;

namespace TootleTown.Baking;

/// <summary>What the catalogue says of a picture's points and edges, in design pixels, y down.</summary>
/// <param name="Pivot">From the upper left corner.</param>
/// <param name="Border">Edges that are not stretched: left, top, right, bottom.</param>
/// <param name="Margin">Room around the thing that is shown: left, top, right, bottom.</param>
internal readonly record struct Shape(Vector2 Pivot, Vector4 Border, Vector4 Margin)
{
    /// <summary>The numbers as the game counts them: y up, and the bottom before the top.</summary>
    public string ForIndex(int height) => string.Create(CultureInfo.InvariantCulture,
        $"{Pivot.X}\t{height - Pivot.Y}\t{Border.X}\t{Border.W}\t{Border.Z}\t{Border.Y}\t{Margin.X}\t{Margin.W}\t{Margin.Z}\t{Margin.Y}");
}
