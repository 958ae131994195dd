/*
 * Copies the game's assets into a temporary folder, damages some on the way, and starts the game
 * or the asset check on that copy in a separate process. CopyAssets decides file by file what is
 * written; after it, Play runs a journey, a list of player commands, and Check runs the named
 * checks. Both return what the process printed, and the tests search that text. The copy and the
 * player's record lie in one folder per test case, so a second Play within a test goes on with the
 * same player.
 */
using System.Diagnostics;
using System.Text;
using TootleTown.Workshop;
using Path = System.IO.Path;

namespace TootleTown.Tests.Game.App;

/// <summary>Plays with damaged assets, in a process of its own: what was read once is kept.</summary>
public sealed class DamageTests : IDisposable
{
    /// <summary>Without these two nothing can be played at all.</summary>
    private static readonly string[] _needed = ["layouts/main-menu.tsv", "layouts/level-screen.tsv"];

    /// <summary>
    /// Each test case, and so each row of a theory, gets its own instance and folder, which Dispose
    /// deletes with all that was written in it.
    /// </summary>
    private readonly string _place = Directory.CreateTempSubdirectory("damage-").FullName;

    private string Copy => Path.Combine(_place, "assets");

    public void Dispose() => Directory.Delete(_place, recursive: true);

    [Theory]
    [InlineData("missing")]
    [InlineData("cut")]
    [InlineData("strange")]
    public void LevelsAreWonAndLostHoweverMuchIsDamagedAroundThem(string how)
    {
        // The levels of Classic stay whole and everything else is damaged. Only the missing kind
        // spares the two needed layouts; they are cut or made strange like the rest.
        CopyAssets(name => name.StartsWith("levels/Classic/"), (name, text) => how switch
        {
            "missing" => _needed.Contains(name) ? text : null,
            "cut" => text[..(text.Length / 2)],
            _ => text.Insert(text.IndexOf('\n', text.Length / 2) + 1, $"\0{{]] what's this,,,{new string('\t', 30)}9x\n"),
        });
        string told = Play(
            "have SetMaxLevel 14", "have LastDayGetDailyRewards 1", "start", "back", "level 12", "press \"play button\"", "win", "press \"close button\"",
            "level 14", "press \"play button\"", "lose", "press \"close button\"", "press \"close button\"", "press \"close button\"",
            "level 13", "press \"play button\"", "win");
        // Playing costs a life and winning gives it back: level 12 pays and gets, level 14 is lost
        // and only pays, level 13 pays and gets. Other printed lines are left out, since damage
        // may change them.
        Assert.Equal(["paid Live 1", "got Live 1", "paid Live 1", "paid Live 1", "got Live 1"], told.Split('\n').Where(static line => line.EndsWith("Live 1")));
    }

    /// <summary>
    /// A level that can't be read is answered with a popup, but without the layout of the level
    /// screen the game gives up. Neither may take a life first.
    /// </summary>
    [Theory]
    [InlineData("levels/Classic/Levels/13.txt", "open IPopupConfirm\n")]
    [InlineData("layouts/level-screen.tsv", "the game can't go on")]
    public void WhatCantBePlayedCostsNothing(string damaged, string told)
    {
        // Only the named file is damaged: its first line is left, or less if that line is longer
        // than half the text.
        CopyAssets(name => name != damaged, static (_, text) => text[..(text.Length / 2)].Split('\n')[0]);
        string heard = Play("have SetMaxLevel 14", "have LastDayGetDailyRewards 1", "start", "back", "level 13", "press \"play button\"");
        Assert.Contains(told, heard);
        Assert.DoesNotContain("paid", heard);
    }

    [Fact]
    public void AWrongLineCostsOnlyWhatItSays()
    {
        // No file counts as whole, so each one passes through the second function, which hands
        // back unchanged what it doesn't name.
        CopyAssets(static _ => false, static (name, text) => name switch
        {
            "tables/shop.csv" => text.Replace("Coin|52", "Coins|52"),
            "tables/season-pass.csv" => text.Replace("free,Coin|", "free,Coins|"),
            // There is no other cloud.
            "art/map/clouds.tsv" => text.Split('\n')[0] + "\n1\tcloud-2\there\t-190",
            // Only the last one is left.
            "levels/UnblockCar/levels.txt" => text[..text.LastIndexOf("[c:", StringComparison.Ordinal)].Replace("[c:", "[d:") + text[text.LastIndexOf("[c:", StringComparison.Ordinal)..],
            _ => text,
        });
        string told = Play(
            "clock 2026-10-31 12:00", "setting max_welcomeback 0", "have SetMaxLevel 30", "have LastDayGetDailyRewards 1000", "have SeasonStarted true", "have SeasonPoints 12",
            "start", "back", "press \"tab shop\"", "show", "press \"tab map\"", "press \"mini game\"", "win");
        Assert.Contains("[coin pack buy button]", told);
        Assert.Contains("open ILevelComplete", told);

        // The season goes on when its pass can be read again.
        Directory.Delete(Copy, recursive: true);
        // The player's folder is kept, so the second run finds the season and its points from the
        // first one. The reward that couldn't be read then can be claimed now.
        CopyAssets(static _ => true, static (_, text) => text);
        Assert.Contains("got Coin 6", Play("clock 2026-11-01 12:00", "start", "press \"close button\"", "press \"season pass\"", "press \"claim all free button\""));
    }

    /// <summary>As designers and translators make them: each is told with the line in which it stands, whatever else is wrong.</summary>
    [Fact]
    public void MistakesAreToldWithTheirLine()
    {
        (string File, string Right, string Wrong)[] mistakes =
        [
            ("tables/daily-gifts.csv", "\n4,", "\n5,"),
            ("tables/star-chests.csv", "Clown|1", "Clowns|1"),
            ("tables/loading-tips.csv", "Joker_Desc", "Jokers_Desc"),
            ("tables/free-wheel.csv", "Live|-60", "Live|-61"),
            ("tables/remote-settings.txt", "max_welcomeback=", "max_welcomebacks="),
            ("tables/addresses.txt", "time=https://", "time="),
            ("texts/characters.tsv", "fireman", "firefighter"),
            ("texts/characters.tsv", "\tRuby\t", "\tRuby, who repairs everything\t"),
            ("texts/text-ids.tsv", "\tnotice\n", "\tnotise\n"),
            ("texts/names.tsv", "English\tWanda", "Englisch\tWanda"),
            ("texts/Languages/French.txt", "{0}", "{1}"),
            ("texts/dialogues.csv", "\n5,1,1,0,-1", "\n5,1,1,99,-1"),
            ("art/map/places.tsv", "\t1784\t", "\t17840\t"),
            ("art/map/zones.tsv", "desert\t13\t", "desert\t113\t"),
            ("motion/wheel.curves", "0.45   0.72", "0.05   0.72"),
            ("levels/LaneDefense/waves.txt", "42_3_4", "42_33_4"),
            ("levels/UnblockCar/levels.txt", "\n[c:[2_0_0", "\n[c:[2_0_1"),
            ("demos/clear-snow.txt", "deploy 3 0 red", "deploy 3 1 red"),
        ];
        // The mistakes of a file are put in one after the other, each at the first place where its
        // right text stands. Where that text isn't found, the file stays as it is, and the
        // assertion below then has no mistake to find.
        CopyAssets(name => mistakes.All(mistake => mistake.File != name), (name, text) => mistakes.Where(mistake => mistake.File == name).Aggregate(text, static (left, mistake) =>
            left.IndexOf(mistake.Right, StringComparison.Ordinal) is var place and >= 0 ? left.Remove(place, mistake.Right.Length).Insert(place, mistake.Wrong) : left));
        // One run has to report all mistakes, so a check may not stop at the first one it meets.
        string told = Check("words", "talks", "names", "places", "tables", "curves", "puzzles", "waves", "demos");
        Assert.All(mistakes, mistake =>
        {
            string right = Assets.Text(mistake.File);
            int line = right.AsSpan(0, right.IndexOf(mistake.Right, StringComparison.Ordinal) + 1).Count('\n') + 1;
            Assert.Contains($"{mistake.File}:{line}: ", told);
        });
    }

    /// <summary>The check reads in the source what is asked for. A way of asking that it doesn't know would be good for ever.</summary>
    [Fact]
    public void WhatTheCodeAsksForInVainIsTold()
    {
        // A renamed sound, a renamed element and two files left out: each should be reported
        // together with the place in the source that asks for it.
        CopyAssets(static _ => false, static (name, text) => name switch
        {
            "sound/clips.tsv" => text.Replace("\nToot\t", "\nHonk\t"),
            "layouts/screen-new-or-restore.tsv" => text.Replace("restore button", "restart button"),
            "layouts/popup-rating.tsv" or "texts/names.tsv" => null,
            _ => text,
        });
        string told = Check("code");
        Assert.All(
            ["there is no sound 'Toot'", "there is no table 'popup-rating'", "no table has an element 'restore button'", "there is no file 'texts/names.tsv'"],
            fault => Assert.Contains($"{fault}: src", told));
    }

    /// <param name="damage">Gets a file's name and text; answers what becomes of it, none for a missing one.</param>
    private void CopyAssets(Func<string, bool> isWhole, Func<string, string, string?> damage)
    {
        // Drawings are left out of the copy, as the rest is read and written as text.
        foreach (string name in Assets.Files("").Where(static name => !name.EndsWith(".svg")))
        {
            string copy = Path.Combine(Copy, name);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            string text = Assets.Text(name);
            // Null means that the file isn't written at all, while an empty text still makes an
            // empty file. Encoding.UTF8 puts a byte order mark in front, so whatever reads the
            // copies has to accept one.
            if ((isWhole(name) ? text : damage(name, text)) is { } left)
                File.WriteAllText(copy, left, Encoding.UTF8);
        }
    }

    private string Check(params string[] checks)
    {
        using Process check = Itself.Start(["check", .. checks, "--assets", Copy], talks: true);
        // The output is read to its end before waiting. The other way round, a process that prints
        // more than the pipe holds would wait for its reader while the test waits for it to exit.
        string told = check.StandardOutput.ReadToEnd();
        check.WaitForExit();
        return told;
    }

    private string Play(params string[] lines)
    {
        string journey = Path.Combine(_place, "journey.txt");
        File.WriteAllLines(journey, lines);
        using Process game = Itself.Start(["journey", journey, "--assets", Copy, "--player", Path.Combine(_place, "player")], talks: true);
        string told = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        // A journey that got stuck would otherwise pass those tests that only look for a text that
        // must be absent.
        Assert.DoesNotContain("stuck", told);
        return told;
    }
}
