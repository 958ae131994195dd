using System.Diagnostics;
using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>
/// A second game beside the one that runs, in which moves are tried out before they are made. A program has only one stage, so it lives in a
/// process of its own, which ends with this one. Both talk in lines: a level, the car and the launch pads; and the number of the best pad.
/// </summary>
internal static class SecondGame
{
    /// <summary>What the other process is asked to do with levels.</summary>
    public const string Task = "judge";

    private const char Separator = '\t';

    private static readonly Lazy<Process> _other = new(static () => Itself.Start(["levels", Task], talks: true));

    /// <summary>The launch pad from which a car is worth most, as the board looks some moves later.</summary>
    public static Cell Choose(MainGame game, Cell[] pads)
    {
        LevelData level = game.GameController.LoadLevelData()!;
        (level.Cells, level.TargetCount, level.MoveCount) = (game.Board.GetCellJsons(IsWhole), game.Board.TargetController.TargetCount, game.RemainingMoves);
        (level.Tutorial, level.VariantDatas) = ("", []);
        _other.Value.StandardInput.WriteLine(string.Join(Separator, [level.Serialize(), game.CurrentCarType.ToString(), .. pads.Select(static pad => $"{pad.Row} {pad.Column}")]));
        return pads[int.Parse(_other.Value.StandardOutput.ReadLine()!)];
    }

    /// <summary>Runs in the other process, as long as it is asked.</summary>
    public static int Answer(Arguments arguments)
    {
        while (Console.ReadLine()?.Split(Separator) is [var level, var car, .. var pads])
        {
            float[] worths = [.. pads.Select(pad => Judge(level, Enum.Parse<CarType>(car), [.. pad.Split(' ').Select(int.Parse)]))];
            Console.WriteLine(Array.IndexOf(worths, worths.Max()));
        }
        return 0;
    }

    private static float Judge(string text, CarType car, int[] pad)
    {
        Stage.Open(seed: 1);
        Stage.Log.Quiet = true;
        var level = new ScriptedLevel(LevelData.Deserialize(text));
        level.Deploy(pad[0], pad[1], car);
        return Bot.Ordinary.LookAhead(level);
    }

    /// <summary>Other parts of large things come with the first one.</summary>
    private static bool IsWhole(Entity entity) => entity.Type != EntityType.EmptyObject && entity.Serialize() is not ("" or "\"");
}
