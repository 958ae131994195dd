using Tesmer;
using TootleTown.Workshop.Journeys;
using Path = System.IO.Path;

namespace TootleTown.Tests.Game.App;

/// <summary>
/// Kills games in every frame in which something is given: NAME.txt in tests/kills is a journey, NAME.expected what the player may have in the end.
/// That is a single line, unless the kill can come before they have paid.
/// </summary>
public sealed class KillTests : IDisposable
{
    private static readonly string _folder = Path.Combine(AppContext.BaseDirectory, "kills");

    private readonly string _place = Directory.CreateTempSubdirectory("kills-").FullName;

    public static TheoryData<string> Journeys => [.. Directory.GetFiles(_folder, "*.txt").Select(path => Path.GetFileNameWithoutExtension(path)).Order()];

    public void Dispose() => Directory.Delete(_place, recursive: true);

    [Theory]
    [MemberData(nameof(Journeys))]
    public void WhatWasGivenIsNeitherLostNorGivenTwice(string name) =>
        Assert.Equal(File.ReadAllLines(Path.Combine(_folder, name + ".expected")), Kills.Play(File.ReadAllLines(Path.Combine(_folder, name + ".txt")), _place).Keys);

    [Fact]
    public void APresentFromAfarComesOnce()
    {
        string[] lines = ["setting remote_command_enabled true", "have SetMaxLevel 12", "have LastDayGetDailyRewards 1", "start", "press Claim", "kill", "start", "press Claim"];
        (string, string) present = ("server/commands.json", """[{"cid": "1", "cmd": "0_500", "title": "Hi", "msg": "A present"}]""");
        Assert.StartsWith($"{ItemType.Coin} 500,", Assert.Single(Kills.Play(lines, _place, present)).Key);
    }
}
