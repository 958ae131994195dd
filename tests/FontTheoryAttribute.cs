/*
 * Skips theories where the game's fonts are missing, by the check that FontFactAttribute makes.
 */
using System.Runtime.CompilerServices;

namespace TootleTown.Tests;

/// <inheritdoc cref="FontFactAttribute"/>
public sealed class FontTheoryAttribute : TheoryAttribute
{
    public FontTheoryAttribute([CallerMemberName] string name = "") => FontFactAttribute.SkipWithoutFonts(this, name);
}
