using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>Every player finds new levels in the challenges, and each stage pays more than the one before.</summary>
internal static class ChallengeCheck
{
    /// <summary>The challenges with the folder of their levels, and the saga level at which each opens.</summary>
    private static readonly (string Name, string Folder, int Levels, int Opens)[] _challenges =
        [("rush", "RewardRush", RushConfig.MaxLevel, 27), ("adventure", "Adventure", AdventureConfig.MaxLevel, 35)];

    public static void Run(Proof proof)
    {
        foreach ((string name, string folder, int levels, int opens) in _challenges)
        {
            var sublevels = new Table($"{name}-sublevels", "level,sublevel,min,max", proof);
            sublevels.Rises("level", strictly: false);
            sublevels.Holds(sublevels["level"].Distinct().SequenceEqual(Enumerable.Range(1, levels)), $"needs the levels 1 to {levels}");
            foreach (IGrouping<int, Dictionary<string, object>> level in sublevels.Rows.GroupBy(row => row.GetInt("level")))
            {
                proof.InOrder(sublevels.Name, level.Select(row => (row.ToString()!, row.GetText("sublevel"))), Enumerable.Range(1, level.Count()).Select(static number => number.ToText()));
                // The one played last is left out: with a single fitting one the game would take any, however hard.
                MinMaxInt[] ranges = [.. level.Select(row => new MinMaxInt(row.GetInt("min"), row.GetInt("max")))];
                sublevels.Holds(Enumerable.Range(opens, 1200).All(saga => ranges.Count(range => SublevelTable.IsFor(range, saga)) >= 2),
                    $"level {level.Key}: fewer than two sublevels fit some player");
            }

            string[] named = [.. sublevels.Rows.Select(row => $"levels/Classic/{folder}/Level{row.GetInt("level")}/{row.GetInt("sublevel")}.txt")];
            string[] there = [.. Assets.Files($"levels/Classic/{folder}")];
            foreach (string file in named.Except(there))
                sublevels.Holds(false, $"{file} is missing");
            foreach (string file in there.Except(named))
                sublevels.Holds(false, $"no line leads to {file}");

            var rewards = new Table($"{name}-rewards", $"stage,row,{Table.ItemColumns}", proof);
            rewards.Says("stage", [1, 1, 2, 2, 3, 3]);
            rewards.Says("row", ["gift", "spare", "gift", "spare", "gift", "spare"]);
            rewards.Holds(Table.IsRising(rewards.Worths.Where((_, row) => row % 2 == 0).Prepend(0)), "each stage gives more than the one before");
        }
    }
}
