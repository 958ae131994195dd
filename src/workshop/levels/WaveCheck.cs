using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Levels;

/// <summary>The cars that come in waves can all be stopped: they have colours of which the player gets cars.</summary>
internal static class WaveCheck
{
    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        // Whichever waves its chance takes, the board is the same.
        LevelData board = new LaneDefenseController().LoadLevelData();
        int lanes = Enumerable.Range(0, board.Cells.GetRowCount()).Count(row => board.Cells[row, 0] == "");
        proof.Lines(LaneDefenseController.Waves, (wave, holds) =>
        {
            string[] cars = wave.Split(JsonHelper.ItemSeparator);
            holds(cars.Length == lanes, $"{cars.Length} places for {lanes} lanes");
            foreach (string car in cars.Where(car => car != ""))
                holds(IsStoppable(car, board), $"'{car}' is no car of a colour that the player gets");
        });
        return proof.Faults;
    }

    private static bool IsStoppable(string car, LevelData board)
    {
        int[] numbers = JsonHelper.SplitArray(car) ?? [0];
        var element = new Element(numbers[0].IdToEntityType(), numbers, default);
        return JsonHelper.Join(numbers) == car && element.Type == EntityType.Car && ElementRules.FindFault(element) == null
            && ElementRules.ColorsOf(element).All(color => board.CarRates[(int)color] > 0);
    }
}
