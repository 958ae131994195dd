using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>Features open one after the other, never on a hard level; hard levels come in a steady rhythm.</summary>
internal static class FeatureCheck
{
    /// <summary>Only these end their announcement: they have a button on the map, or a gift that flies to its counter.</summary>
    private static readonly Dictionary<string, string> _announced = new()
    {
        ["Rush"] = "unlockRush",
        ["StarChest"] = "unlockStarChest",
        ["DailyReward"] = "unlockDailyReward",
        ["LuckyCards"] = "unlockLuckyCard",
        ["PiggyPack"] = "",
        ["BrainOut"] = "",
        ["Joker"] = "unlockJoker",
        ["Clown"] = "unlockClown",
        ["PoliceCar"] = "unlockPoliceCar",
    };

    public static void Run(Proof proof)
    {
        var unlocks = new Table("unlock-levels", "feature,level", proof);
        unlocks.Holds(unlocks.Rows.Count == 30, "thirty features expected");
        Dictionary<string, int> opens = unlocks.Rows.ToDictionary(row => row.GetText("feature"), row => row.GetInt("level"));

        var features = new Table("announced-features", "unlockFunctionType,level,numerReward,textTitleID,textFunctionNameID,textDescriptionID", proof);
        features.Holds(Table.IsRising(features["level"]), "order of announcement and order of levels differ");
        foreach (Dictionary<string, object> row in features.Rows)
        {
            (string name, int level) = (row.GetText("unlockFunctionType"), row.GetInt("level"));
            bool isBooster = name is "Joker" or "Clown" or "PoliceCar";
            features.Holds(_announced.ContainsKey(name), $"{name} would stop the chain of announcements");
            features.Holds(isBooster == row.GetInt("numerReward") > 0, $"{name}: only boosters come with a gift");
            features.Holds(opens.GetValueOrDefault(_announced.GetValueOrDefault(name, ""), level + 1) == level + 1, $"{name} must be listed one level before it opens");
            features.Holds(!LevelConfig.IsHardLevel(level + 1), $"{name} is new on a hard level");
            foreach (string column in new[] { "textTitleID", "textFunctionNameID", "textDescriptionID" })
                features.Holds(Enum.IsDefined(typeof(TextID), row.GetText(column)), $"{name}: there is no text '{row.GetText(column)}'");
        }
        CheckHardLevels(proof);
        CheckHelp(proof);
    }

    private static void CheckHardLevels(Proof proof)
    {
        const int Area = Configs.AMOUNTLEVEL_PERMAP;
        var table = new Table("hard-levels", "level,hard", proof);
        table.Holds(table["level"].SequenceEqual(Enumerable.Range(1, LevelConfig.StartHardLevel - 1)), "levels 1 to 944 in order");
        table.Holds(table["hard"].All(flag => flag is 0 or 1), "flags are 0 and 1");
        int[] hard = [.. Enumerable.Range(1, LevelConfig.StartHardLevel).Where(LevelConfig.IsHardLevel)];
        table.Holds(hard[0] == Area && Enumerable.Range(1, LevelConfig.StartHardLevel / Area).All(area => hard.Contains(area * Area)),
            "the last level of each area is hard, none before 15");
        table.Holds(hard.Zip(hard.Skip(1)).All(pair => pair.Second - pair.First >= 3), "two quiet levels lie between hard ones");
        int[] share = [.. Enumerable.Range(0, 20).Select(block => Enumerable.Range(block * 60 + 1, 60).Count(LevelConfig.IsHardLevel))];
        table.Holds(Table.IsRising(share, strictly: false), $"hard levels grow thinner: {string.Join(' ', share)}");
        foreach (int level in hard)
            table.Holds(Configs.GetDialogueData(level, LocationDialogue.ingame) == null && Configs.GetDialogueData(level, LocationDialogue.lose) == null,
                $"level {level} is hard and would skip its talk");
    }

    private static void CheckHelp(Proof proof)
    {
        var hints = new Table("hints", "maxLevel,arrowDelayTime,hintDelayTime", proof);
        hints.Holds(hints["maxLevel"][^1] < 0 && Table.IsRising(hints["maxLevel"][..^1]), "rising levels, the last without limit");
        hints.Holds(hints.Rows.All(row => row.Skip(1).All(cell => row.GetFloat(cell.Key) is > 0 or -1)), "seconds, or -1 for never");

        var tips = new Table("loading-tips", "levelUnlock,sprite,sentence,levelEnd,shows", proof);
        tips.Holds(tips["levelUnlock"][0] == 1 && Table.IsRising(tips["levelUnlock"]), "rising levels from 1");
    }
}
