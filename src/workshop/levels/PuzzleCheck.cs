/*
 * Checks the file of sliding puzzles line by line and returns the faults that the proof has
 * gathered. Each line is read as a puzzle, compared with its own text written anew, and tested for
 * its cars and their cells. PuzzleSolver comes last, as it needs a board on which the cars fit.
 */
using Tesmer.MiniGames.UnblockCar;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Levels;

/// <summary>Every sliding puzzle is a place where cars can stand and from which the ambulance can be freed.</summary>
internal static class PuzzleCheck
{
    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        HashSet<string> known = [];
        proof.Lines(LevelData.File, (text, holds) =>
        {
            LevelData puzzle = LevelData.Deserialize(text);
            holds(known.Add(text), "the same puzzle stands there twice");
            holds(puzzle.Serialize() == text, "isn't written as the game writes it: [c:[row_column_kind|...]]");
            holds(puzzle.CarDatas.Count(car => car.Type == CarType.Ambulance) == 1, "there is not one ambulance");
            holds(
                puzzle.CarDatas.TrueForAll(car => Enum.IsDefined(car.Type)),
                $"a kind of car that doesn't exist: they go from 0 to {Enum.GetValues<CarType>().Length - 1}");
            (int, int)[] taken = [.. puzzle.CarDatas.SelectMany(CellsOf)];
            // A cell taken twice makes the distinct cells fewer than all: two cars of 2 that cross
            // have 3 in place of 4.
            bool fits = taken.Distinct().Count() == taken.Length
                && taken.All(cell => cell.Item1 >= 0 && cell.Item1 < puzzle.RowCount && cell.Item2 >= 0 && cell.Item2 < puzzle.ColumnCount);
            holds(fits, "cars stand on each other, or outside");
            holds(!fits || PuzzleSolver.Solve(puzzle) != null, "the ambulance can't be freed");
        });
        return proof.Faults;
    }

    /// <summary>
    /// Row and Column are the car's first cell, from which it reaches right or down: length 2 at
    /// (2, 3), lying, takes (2, 3) and (2, 4).
    /// </summary>
    private static IEnumerable<(int Row, int Column)> CellsOf(CarData car) =>
        Enumerable.Range(0, car.Length).Select(part => car.IsHorizontal ? (car.Row, car.Column + part) : (car.Row + part, car.Column));
}
