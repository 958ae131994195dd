/*
 * Checks that preferences survive a restart and that damaged files don't stop the program. The
 * file holds one entry per line, key and value parted by a tab, and closes with a line "end" that
 * shows it is whole. Tests work on the static Stage with a temporary folder, and write to the
 * files directly to damage them. Stage.Open reads the folder again, while Restart also goes
 * through Quit first. Dispose puts back the culture that one test changes.
 */
using System.Globalization;

namespace TootleTown.Tests.Platform;

public sealed class PreferencesTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("player-").FullName;
    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    public PreferencesTests() => Stage.Open(1, _root);

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        Stage.Close();
        Directory.Delete(_root, recursive: true);
    }

    [Fact]
    public void ComeBackAsTheyWere()
    {
        // German writes 0,1 for 0.1, so numbers must be saved and read without regard to the
        // culture.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        // Holds the signs the file itself uses, tab and line break, and a backslash before a t,
        // which must not come back as a tab. It serves as a value and as a key.
        string odd = "a\tb\\tc\nd\r\\ = [é, 車]\\";
        Stage.Preferences.Set("text", odd);
        Stage.Preferences.Set(odd, -7);
        Stage.Preferences.Set("float", 0.1f);
        Stage.Preferences.Set("bool", true);
        Stage.Preferences.Set("empty", "");
        Stage.Preferences.Set("gone", 1);
        Stage.Preferences.Delete("gone");

        Restart();

        Preferences found = Stage.Preferences;
        Assert.Equal(odd, found.GetText("text"));
        Assert.Equal(-7, found.GetInt(odd));
        Assert.Equal(0.1f, found.GetFloat("float"));
        Assert.True(found.GetBool("bool"));
        Assert.Equal("", found.GetText("empty", "x"));
        Assert.False(found.Has("gone"));
        // The text is no number, so the default is returned.
        Assert.Equal(5, found.GetInt("text", 5));
    }

    /// <summary>
    /// The second row looks sound but lacks the closing line, so its 3 isn't trusted and the
    /// default 5 holds.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("lives\t3\n")]
    [InlineData("lives\t3\nsou")]
    [InlineData("\0\0\0\0\0\0")]
    public void ADamagedFileIsSetAsideAndDefaultsHold(string content)
    {
        File.WriteAllText(Path.Combine(_root, "preferences.txt"), content);
        Stage.Open(1, _root);

        Assert.Equal(5, Stage.Preferences.GetInt("lives", 5));
        Assert.Equal(content, File.ReadAllText(Path.Combine(_root, "preferences.txt.damaged-1")));
    }

    [Fact]
    public void ADamagedFileGivesWayToTheStateBeforeIt()
    {
        foreach (int lives in new[] { 3, 4 })
        {
            Stage.Preferences.Set("lives", lives);
            Stage.Preferences.Save();
        }
        // After two saves the file held 4 and the copy 3. Cutting the file short leaves the 3 to
        // be found.
        File.WriteAllText(Path.Combine(_root, "preferences.txt"), "lives\t");
        Stage.Open(1, _root);

        Assert.Equal(3, Stage.Preferences.GetInt("lives"));

        // The state before may be damaged too.
        File.WriteAllText(Path.Combine(_root, "preferences.txt.copy"), "liv");
        Stage.Open(1, _root);
        Assert.Equal(0, Stage.Preferences.GetInt("lives"));
        // The number is 2 because the damaged file of the step before already took 1.
        Assert.Equal("liv", File.ReadAllText(Path.Combine(_root, "preferences.txt.damaged-2")));
    }

    [Fact]
    public void AreSavedSoonAfterAChange()
    {
        Stage.Preferences.Set("lives", 3);
        string file = Path.Combine(_root, "preferences.txt");
        // Frames of length 0 don't move the game time on, so the save must come by itself in real
        // time, here within 5 seconds.
        Assert.True(SpinWait.SpinUntil(() => { Stage.Step(0); return File.Exists(file); }, 5000));
        Assert.Equal("lives\t3\nend\n", File.ReadAllText(file));
    }

    [Fact]
    public void AFailedSaveIsMadeUpForLater()
    {
        // A folder in the place of the new file makes the write fail.
        Directory.CreateDirectory(Path.Combine(_root, "preferences.txt.new"));
        Stage.Preferences.Set("lives", 3);
        Assert.False(Stage.Preferences.Save());
        Directory.Delete(Path.Combine(_root, "preferences.txt.new"));

        // Nothing is set again after the failed save, so the 3 can only come through if the change
        // still counts as unsaved when the stage quits.
        Restart();

        Assert.Equal(3, Stage.Preferences.GetInt("lives"));
    }

    private void Restart()
    {
        // Quitting saves what is still unsaved; the tests that call this rely on it instead of a
        // successful Save.
        Stage.Quit();
        Stage.Open(1, _root);
    }
}
