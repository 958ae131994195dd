using System.Text.RegularExpressions;

using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>
/// What the stars of a level cost: one comes with every win, and three with four of five games that are played well. The second stands
/// three quarters of the way between them. They only become cheaper: the same game never brings fewer stars than before.
/// </summary>
internal static partial class StarScores
{
    private const float GoodGames = 0.8f;
    private const float SecondStar = 0.75f;
    private const int Step = 50;

    public static int Count(LevelData level, int score) => new[] { level.Score1, level.Score2, level.Score3 }.Count(needed => score >= needed);

    /// <summary>Lets bots play a level, and writes into its file what its stars cost from now on.</summary>
    /// <returns>The scores before and after.</returns>
    public static string Set(string name, Func<LevelData> read, bool hasGarage, int games)
    {
        int[] good = [.. Bot.All[^1].Win(read, hasGarage, games).Select(win => win.Score).Order()];
        int[] bad = [.. Bot.All[0].Win(read, hasGarage, 5 * games).Select(win => win.Score)];
        if (good.Length == 0)
            return "is never won";

        LevelData level = read();
        string before = JsonHelper.Join([level.Score1, level.Score2, level.Score3]);
        int first = Math.Min(level.Score1, Round(good.Concat(bad).Min()));
        int third = Math.Max(Math.Min(level.Score3, Round(good[(int)((1 - GoodGames) * good.Length)])), first + 2 * Step);
        int second = Math.Clamp(Round(first + SecondStar * (third - first)), first + Step, third - Step);
        string after = JsonHelper.Join([first, second, third]);
        string file = Assets.PathOf(LevelCheck.FileOf(name));
        File.WriteAllText(file, ScoresPattern().Replace(File.ReadAllText(file), $"d:{after}", 1));
        return $"{before} -> {after}";
    }

    private static int Round(float score) => (int)(score / Step) * Step;

    [GeneratedRegex(@"(?<=[\[,])d:[\d_]+")]
    private static partial Regex ScoresPattern();
}
