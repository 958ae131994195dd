using System.Diagnostics;
using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>
/// A second game beside the one that runs, in which moves are tried out before they are made. A program has only one stage, so it lives in a
/// process of its own, which ends with this one. Both talk in lines: a level, how often each thing on it was hit, the cars
/// in hand and behind it, and the launch pads; and the number of the best pad.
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
        CarType next = game.Cars.Next is [var first, ..] ? first.CarType : CarType.None;
        string hits = string.Join(' ', game.Board.Cells.Cast<Cell?>().Select(static cell => cell?.Object?.Hits ?? 0));
        _other.Value.StandardInput.WriteLine(string.Join(Separator, [level.Serialize(), hits, game.CurrentCarType.ToString(), next.ToString(), .. pads.Select(static pad => $"{pad.Row} {pad.Column}")]));
        return pads[int.Parse(_other.Value.StandardOutput.ReadLine()!)];
    }

    /// <summary>Runs in the other process, as long as it is asked.</summary>
    public static int Answer(Arguments arguments)
    {
        while (Console.ReadLine()?.Split(Separator) is [var level, var hits, var car, var next, .. var pads])
        {
            float[] worths = [.. pads.Select(pad => Judge(level, Read(hits), Enum.Parse<CarType>(car), Enum.Parse<CarType>(next), Read(pad)))];
            Console.WriteLine(Array.IndexOf(worths, worths.Max()));
        }
        return 0;

        static int[] Read(string numbers) => [.. numbers.Split(' ').Select(int.Parse)];
    }

    private static float Judge(string text, int[] hits, CarType car, CarType next, int[] pad)
    {
        Stage.Open(seed: 1);
        Stage.Log.Quiet = true;
        var level = new ScriptedLevel(LevelData.Deserialize(text), framesPerSecond: Bot.FramesPerSecond);
        Hit(level.Board, hits);
        level.Deploy(pad[0], pad[1], car);
        return Bot.Ordinary.LookAhead(level, next);
    }

    /// <summary>A level doesn't say how often its things were hit: it is done again.</summary>
    private static void Hit(Board board, int[] hits)
    {
        foreach ((Cell? cell, int wanted) in board.Cells.Cast<Cell?>().Zip(hits))
            for (int hit = cell?.Object?.Hits ?? 0; hit < wanted; hit++)
            {
                board.DamageId++;
                cell!.Object?.OnDamaged(DamageType.MatchingAdjacent, DamageInfo.SharedDamageColor(cell.Object.Color));
            }
    }

    /// <summary>Other parts of large things come with the first one.</summary>
    private static bool IsWhole(Entity entity) => entity.Type != EntityType.EmptyObject && entity.Serialize() is not ("" or "\"");
}
