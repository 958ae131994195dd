/*
 * Checks which addresses the device agrees to open and how it keeps its Id. The Id must stay the
 * same within a stage and be saved with the preferences, but must not be written to the log.
 */
namespace TootleTown.Tests.Platform;

public sealed class DeviceTests : StageTest
{
    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("HTTPS://example.org", true)]
    [InlineData("HTTP://example.org", false)]
    [InlineData("mailto:help@example.org?subject=Hello", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("calc.exe", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("-flag", false)]
    [InlineData("", false)]
    public void OpensOnlyPagesAndLetters(string address, bool opened) => Assert.Equal(opened, Stage.Device.OpenAddress(address));

    [Fact]
    public void KeepsItsIdInThePreferencesAndOutOfTheLog()
    {
        var lines = new List<string>();
        // Listens before the Id is first read, so a line written while it is made would be caught
        // too.
        Stage.Log.Written += lines.Add;
        string id = Stage.Device.Id;

        Assert.Equal(32, id.Length);
        Assert.Equal(id, Stage.Device.Id);
        Assert.Contains(id, new StreamReader(new MemoryStream(SavedPreferences())).ReadToEnd());
        Assert.DoesNotContain(lines, line => line.Contains(id));

        // Opened without the saved preferences, the new stage has to make another Id.
        Stage.Open(1);
        Assert.NotEqual(id, Stage.Device.Id);
    }

    private static byte[] SavedPreferences()
    {
        Stage.Preferences.Save();
        return Stage.PlayerFolder.Read("preferences.txt")!;
    }
}
