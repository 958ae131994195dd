/*
 * Runs written boards and compares the text that comes out. BoardSettlesAsExpected plays a stored
 * script against its stored result, and the neighbour test repeats it among busy boards. Random
 * scripts have no stored result, so each is compared with itself at another frame rate. Faulty
 * scripts must fail with a message that names the line.
 */
using Tesmer;
using TootleTown.Workshop.Levels;
using Path = System.IO.Path;

namespace TootleTown.Tests.Game.Boards;

/// <summary>Plays every board in tests/boards: NAME.txt holds the board and what the player does, NAME.expected what became of it.</summary>
public sealed class BoardScriptTests : GameTest
{
    private static readonly string _folder = Path.Combine(AppContext.BaseDirectory, "boards");

    public static TheoryData<string> Boards => [.. Directory.GetFiles(_folder, "*.txt").Select(path => Path.GetFileNameWithoutExtension(path)).Order()];

    [Theory]
    [MemberData(nameof(Boards))]
    public void BoardSettlesAsExpected(string name)
    {
        var output = new StringWriter();
        BoardScript.Play(File.ReadLines(Path.Combine(_folder, name + ".txt")), output);
        Assert.Equal(File.ReadAllText(Path.Combine(_folder, name + ".expected")), output.ToString());
    }

    [Theory]
    [MemberData(nameof(Boards))]
    public void BusyBoardsBesideItChangeNothing(string name)
    {
        // The neighbours get levels 0, 100 and so on up to 700, and must be there before the board
        // is played. The expected text stays the same, so nothing they do may reach the tested
        // board.
        for (int i = 0; i < 8; i++)
            new StageObject("Neighbour").Add<BusyBoard>(board => board.Level = i * 100);
        BoardSettlesAsExpected(name);
    }

    /// <summary>Whatever meets on a board, every turn ends, and the same moves give the same board, as many frames as a second may have.</summary>
    [Fact]
    public void RandomBoardsSettle()
    {
        for (int seed = 0; seed < 400; seed++)
        {
            string[] script = new RandomScript(seed).Create(moves: 30);
            // The frame rate is the only difference between the two runs, so a result that hangs
            // on the length of a frame shows here.
            Assert.Equal(Play(script, 60), Play(script, Bot.FramesPerSecond));
        }

        static string Play(string[] script, int framesPerSecond)
        {
            // Both runs begin on a new stage with the same seed; otherwise chance left over from
            // the run before would make them differ.
            Stage.Open(seed: 1);
            Stage.Log.Strict = true;
            var output = new StringWriter();
            BoardScript.Play(script, output, framesPerSecond);
            return output.ToString();
        }
    }

    [Theory]
    [InlineData("", "line 1: there is no level")]
    [InlineData("hello", "line 1: that is no level: ")]
    [InlineData("[g:1,h:2,i:[21_3|42_1],b:9,c:9]", "line 1: that is no level: '42_1' has too few numbers")]
    [InlineData("[g:1,h:2,i:[21_5|],b:9,c:9]", "line 1: that is no level: there is no direction 5")]
    [InlineData("[g:2,h:2,i:[21_3||8_0|],b:9,c:9]", "line 1: that is no level: there is no cell for the SculptureBrick at 1, 2")]
    [InlineData("[g:1,h:2,i:[21_3|85],b:9,c:9]", "line 1: that is no level: there is no car under the virus at 0, 1")]
    [InlineData("[g:2,h:2,i:[107_1000000000|||],b:9,c:9]", "line 1: that is no level: the TireTray at 0, 0 has a number beyond 0 to 99")]
    [InlineData("[a:2,g:1,h:2,i:[48_1|],j:[0_0,0_1000000000],b:9,c:9]", "line 1: that is no level: no board has a cell 0_1000000000")]
    [InlineData("[a:2,g:1,h:2,i:[48_1|],j:[],b:9,c:9]", "line 1: that is no level: the path [] lies beside the board")]
    [InlineData("[g:2,h:2,i:[26_1_1_1|||],b:9,c:9]", "line 1: that is no level: the belt at 0, 0 is too narrow to go round")]
    [InlineData("[g:1,h:2,i:[21_3|],b:9,c:9]\n\ndeploy 0 red", "line 3: 'deploy 0 red' is no command")]
    [InlineData("[g:1,h:2,i:[21_3|],b:9,c:9]\ndeploy 0 0 pink", "line 2: there is no car 'pink'")]
    public void WrongTextNamesItsLine(string text, string message)
    {
        var error = Assert.Throws<FormatException>(() => BoardScript.Play(text.Split('\n', StringSplitOptions.None).Where(line => text != ""), TextWriter.Null));
        // Only the beginning is compared, as some of the expected messages leave the end open.
        Assert.StartsWith(message, error.Message);
    }
}
