using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>What must hold for the script of a level's lesson: its kind, and steps that send cars from deployers.</summary>
internal static class LessonRules
{
    /// <summary>The first of all.</summary>
    private const int BoxLesson = 1;

    private const int PoliceCarLesson = 13;

    private static readonly int[] _kinds = [0, 1, 2, 3, 6, 8, 10, 11, 12, PoliceCarLesson];

    /// <summary>In these the last step is the booster's own.</summary>
    private static readonly int[] _boosterKinds = [11, 12, PoliceCarLesson];

    /// <summary>What some kinds light up.</summary>
    private static readonly Dictionary<int, EntityType> _lit = new() { [1] = EntityType.Box, [6] = EntityType.Ambulance };

    public static void Check(LevelBoard board)
    {
        if (board.Level.Tutorial is not { Length: > 0 } text)
            return;
        KeyValueList? script = text.StartsWith(JsonHelper.Open) ? KeyValueList.Deserialize(text) : null;
        int kind = script?.GetInt("a", -1) ?? 0;
        board.Need(_kinds.Contains(kind), $"there is no lesson of kind {kind}");
        foreach (string place in new[] { "c", "d" })
            board.Need(script?.GetString(place, "0").Split('_').All(number => float.IsFinite(number.ToFloat(float.NaN))) != false,
                $"the lesson's text has no place '{place}'");
        string[] steps = (script?.GetString("b", "") ?? text).Split('|');
        for (int i = 0; i < steps.Length; i++)
            CheckStep(board, kind, JsonHelper.GetInts(steps[i], '_'), isLast: i == steps.Length - 1);
        if (kind == BoxLesson)
            CheckFreedom(board, firstCar: (EntityColor)JsonHelper.GetInts(steps[0], '_').Get(1));
        board.Need(!_lit.TryGetValue(kind, out EntityType lit) || board.Has(lit), "the lesson has nothing to light up");
    }

    /// <summary>Whoever plays for the first time may press any pad: after the lesson's first car only one colour is left, so nothing can stand in the way.</summary>
    private static void CheckFreedom(LevelBoard board, EntityColor firstCar)
    {
        EntityColor[] cars = [.. board.Of(EntityType.Car).SelectMany(ElementRules.ColorsOf)];
        board.Need(cars.Count(color => color == firstCar) == Configs.MinMatching - 1 && cars.Distinct().Count() == 2, "somebody new could block the way to the goal for good");
    }

    private static void CheckStep(LevelBoard board, int kind, List<int> step, bool isLast)
    {
        bool sends = step.Get(0) != 0;
        if (step.Count is < 2 or > 20 || step[0] is < 0 or > 2 || step[1] is < 0 or > 7 || sends && step.Count < 4)
        {
            board.Need(false, $"'{string.Join('_', step)}' is no step of a lesson");
            return;
        }
        if (!sends)
            return;
        var cell = new Point(step[2], step[3]);
        Element? deployer = board.Of(EntityType.Deployer).FirstOrDefault(deployer => deployer.Cell == cell && board.At(cell) == EntityType.None);
        board.Need(deployer != null, cell, "the lesson sends a car where no free deployer is");
        board.Need(kind != PoliceCarLesson || deployer?.Direction.IsHorizontal() != false, cell, "the police car is shown along a row");
        board.Need(step[0] != 1 || isLast || !_boosterKinds.Contains(kind), "the lesson goes on after its booster");
    }
}
