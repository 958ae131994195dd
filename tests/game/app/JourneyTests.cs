using TootleTown.Workshop.Journeys;
using Path = System.IO.Path;

namespace TootleTown.Tests.Game.App;

/// <summary>Plays every journey in tests/journeys: NAME.txt holds what the player does, NAME.expected what they meet.</summary>
public sealed class JourneyTests : IDisposable
{
    private static readonly string _folder = Path.Combine(AppContext.BaseDirectory, "journeys");

    private readonly string _place = Directory.CreateTempSubdirectory("journey-").FullName;

    public static TheoryData<string> Journeys => [.. Directory.GetFiles(_folder, "*.txt").Select(path => Path.GetFileNameWithoutExtension(path)).Order()];

    public void Dispose() => Directory.Delete(_place, recursive: true);

    [Theory]
    [MemberData(nameof(Journeys))]
    public void JourneyGoesAsExpected(string name) =>
        Assert.Equal(File.ReadAllText(Path.Combine(_folder, name + ".expected")), Play(Outcome.Ended, File.ReadAllLines(Path.Combine(_folder, name + ".txt"))));

    [Theory]
    [InlineData("start\ndance", "line 2: 'dance' is no command")]
    [InlineData("have Dragons 5", "line 1: the player's record has no 'Dragons' that can be written")]
    [InlineData("have Coins many", "line 1: 'many' is no Int32")]
    [InlineData("setting no_such_key 1", "line 1: there is no setting 'no_such_key'")]
    [InlineData("service shop yes", "line 1: 'shop' is none of store, ads, games, social, backend, server")]
    public void WrongLinesAreNamed(string text, string message) =>
        Assert.Equal(message, Assert.Throws<JourneyException>(() => Play(Outcome.Wrong, text.Split('\n'))).Message);

    [Fact]
    public void WhatThePlayerHasIsWrittenBeforeTheStartAndChangesTheRunningGame()
    {
        string told = Play(Outcome.Ended, "have Coins 50", "have SetMaxLevel 3", "start", "have AddJokers 2", "have Coins 20");
        Assert.EndsWith("> have AddJokers 2\ngot Joker 2\n> have Coins 20\npaid Coin 30\n", told);
    }

    private string Play(Outcome outcome, params string[] lines)
    {
        var output = new StringWriter();
        Assert.Equal(outcome, new Journey(lines, output, Path.Combine(_place, "player"), Journey.FirstDate).Play());
        return output.ToString();
    }
}
