/*
 * Checks four tables: when features unlock, which levels are hard, when hints show and which tips
 * are there while the game loads. The four public methods don't call each other; each builds its
 * own Table, whose constructor already checks the form of the file, and then compares the rows
 * with what the game's own classes answer. Faults go to the Proof that is handed in, so after a
 * broken rule the next one is still checked.
 */
using System.Reflection;
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>Features open one after the other, never on a hard level; hard levels come in a steady rhythm.</summary>
internal static class FeatureCheck
{
    /// <summary>Only these end their announcement: they have a button on the map, or a gift that flies to its counter.</summary>
    private static readonly UnlockFunctionType[] _announced =
    [
        UnlockFunctionType.Rush, UnlockFunctionType.StarChest, UnlockFunctionType.DailyReward, UnlockFunctionType.LuckyCards, UnlockFunctionType.PiggyPack,
        UnlockFunctionType.BrainOut, UnlockFunctionType.Joker, UnlockFunctionType.Clown, UnlockFunctionType.PoliceCar,
    ];

    public static void Run(Proof proof)
    {
        var features = new Table("unlock-levels", "feature,level,setting,announced,gift,title,name,description", proof);
        // Two features may open at the same level, so equal neighbours pass.
        features.Rises("level", strictly: false);
        features.Holds(features.Rows.DistinctBy(row => row.GetText("feature")).Count() == features.Rows.Count, "a feature stands there twice");
        // Without a line it would be there from the beginning.
        foreach (PropertyInfo level in typeof(LevelUnlockFunctionTableAsset).GetProperties().Where(static property => property.PropertyType == typeof(int) && property.CanWrite))
            features.Holds((int)level.GetValue(LevelUnlockFunctionTableAsset.Instance)! > 0 || features.Rows.Exists(row => row.GetText("feature").Equals(level.Name, StringComparison.OrdinalIgnoreCase)),
                $"the line for {level.Name} is missing");
        foreach (Dictionary<string, object> row in features.Rows.Where(row => row.ContainsKey("setting")))
            SettingsCheck.CheckKey(row, "setting", proof);
        foreach (Dictionary<string, object> row in features.Rows.Where(row => row.ContainsKey("announced")))
        {
            var type = row.GetEnum<UnlockFunctionType>("announced");
            bool isBooster = type is UnlockFunctionType.Joker or UnlockFunctionType.Clown or UnlockFunctionType.PoliceCar;
            features.Holds(_announced.Contains(type), $"{type} would stop the chain of announcements");
            // The comparison with 0 binds before the ==, so this reads isBooster == (gift > 0): a
            // booster without a gift fails, and so does another feature with one.
            features.Holds(isBooster == row.GetInt("gift") > 0, $"{type}: only boosters come with a gift");
            // Only rows with an announcement come this far; a feature that opens quietly may do so
            // on a hard level.
            features.Holds(!LevelConfig.IsHardLevel(row.GetInt("level")), $"{type} is new on a hard level");
        }
    }

    public static void CheckHardLevels(Proof proof)
    {
        const int Area = Configs.AMOUNTLEVEL_PERMAP;
        var table = new Table("hard-levels", "level,hard", proof);
        // The rows must count from 1 to the level before StartHardLevel, without a gap or a
        // repeat.
        table.Says("level", Enumerable.Range(1, LevelConfig.StartHardLevel - 1));
        table.Each(row => row.GetInt("hard") is 0 or 1, "column hard says neither 0 nor 1");
        // StartHardLevel itself is taken in, one level more than the table lists, so the step out
        // of the table keeps to the same rhythm. The array rises because the range does, which
        // hard[0] and the distances below rely on.
        int[] hard = [.. Enumerable.Range(1, LevelConfig.StartHardLevel).Where(LevelConfig.IsHardLevel)];
        table.Holds(hard[0] == Area && Enumerable.Range(1, LevelConfig.StartHardLevel / Area).All(area => hard.Contains(area * Area)),
            "the last level of each area is hard, none before 15");
        // Neighbours must be at least 3 apart: 15 and 18 leave 16 and 17 quiet, while 15 and 17
        // would fail.
        table.Holds(hard.Zip(hard.Skip(1)).All(pair => pair.Second - pair.First >= 3), "two quiet levels lie between hard ones");
        // Counts the hard levels in 20 blocks of 60, from 1 to 60 up to 1141 to 1200. A block may
        // have as many as the one before but not fewer: 12 12 13 passes, 13 12 doesn't.
        int[] share = [.. Enumerable.Range(0, 20).Select(block => Enumerable.Range(block * 60 + 1, 60).Count(LevelConfig.IsHardLevel))];
        table.Holds(Table.IsRising(share, strictly: false), $"hard levels grow thinner: {string.Join(' ', share)}");
        foreach (int level in hard)
            table.Holds(Configs.GetDialogueData(level, LocationDialogue.ingame) == null && Configs.GetDialogueData(level, LocationDialogue.lose) == null,
                $"level {level} is hard and would skip its talk");
    }

    public static void CheckHints(Proof proof)
    {
        var hints = new Table("hints", "maxLevel,arrowDelayTime,hintDelayTime", proof);
        // The last row has a negative maxLevel and would break the rise, so it is cut off first:
        // 10, 20, -1 passes.
        hints.Holds(hints["maxLevel"][^1] < 0 && Table.IsRising(hints["maxLevel"][..^1]), "rising levels, the last without limit");
        // Skips the first cell, maxLevel, which has a rule of its own above; this needs the row to
        // keep the order of its columns.
        hints.Each(static row => row.Skip(1).All(cell => row.GetFloat(cell.Key) is > 0 or -1), "says neither seconds nor -1 for never");
    }

    public static void CheckTips(Proof proof)
    {
        var tips = new Table("loading-tips", "levelUnlock,sprite,sentence,levelEnd,shows", proof);
        tips.Holds(tips["levelUnlock"][0] == 1, "nothing is there for the first level");
        tips.Rises("levelUnlock");
        foreach (Dictionary<string, object> tip in tips.Rows)
        {
            string picture = $"tips/{tip.GetText("sprite")}";
            proof.Holds(Stage.Pictures.Exists(picture), $"{tip}: there is no picture '{picture}'");
            // A tip may start and end at the same level; it fails only when it would end before it
            // starts.
            proof.Holds(tip.GetInt("levelUnlock") <= tip.GetInt("levelEnd"), $"{tip}: nobody sees '{tip.GetEnum<TextID>("sentence")}'");
        }
    }
}
