using System.Runtime.CompilerServices;
using TootleTown.Workshop;

namespace TootleTown.Tests;

/// <summary>A test that needs the game's own fonts: where the build couldn't fetch them it is skipped.</summary>
public sealed class FontFactAttribute : FactAttribute
{
    public FontFactAttribute([CallerMemberName] string name = "") => SkipWithoutFonts(this, name);

    /// <summary>"dotnet test" tells only the names of what it skips: there it says why.</summary>
    internal static void SkipWithoutFonts(FactAttribute test, string name)
    {
        if (!FontCheck.HasFonts)
            test.DisplayName = test.Skip = $"{name} needs the game's fonts: build with npm on the path";
    }
}
