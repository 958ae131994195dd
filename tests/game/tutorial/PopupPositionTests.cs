/*
 * Checks that a bubble's place is read from "row_pivot" and written back the same way under a
 * foreign culture, whose decimal sign may differ.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Tutorial;

public sealed class PopupPositionTests
{
    /// <summary>
    /// A missing pivot becomes 0, but without a readable row the pivot is lost too: "_4" gives
    /// "0_0".
    /// </summary>
    [Theory]
    [InlineData("1.5_2", 1.5f, Pivot.Top, "1.5_2")]
    [InlineData("3", 3, Pivot.Center, "3_0")]
    [InlineData("_4", 0, Pivot.Center, "0_0")]
    [InlineData("", 0, Pivot.Center, "0_0")]
    [InlineData("x_y", 0, Pivot.Center, "0_0")]
    public void PlacesAreReadInEveryCountryAlike(string text, float row, Pivot pivot, string written)
    {
        using var abroad = new ForeignCulture();
        PopupPosition place = PopupPosition.Deserialize(text);
        Assert.Equal((row, pivot, written), (place.Row, place.Pivot, place.Serialize()));
    }
}
