using Tesmer.MiniGames.UnblockCar;

namespace TootleTown.Workshop.Levels;

/// <summary>Finds the fewest drags that free the ambulance, by trying all at once.</summary>
internal static class PuzzleSolver
{
    /// <returns>Which car goes to which place; none when there is no way.</returns>
    public static List<(int Car, int Place)>? Solve(LevelData level)
    {
        var seen = new HashSet<string>();
        var boards = new Queue<(CarData[] Cars, List<(int, int)> Drags)>([([.. level.CarDatas], [])]);
        while (boards.TryDequeue(out var board))
        {
            var now = new LevelData { CarDatas = [.. board.Cars] };
            if (now.IsSolved)
                return board.Drags;
            for (int car = 0; car < board.Cars.Length; car++)
            {
                (int first, int last) = now.GetReach(car);
                for (int place = first; place <= last; place++)
                {
                    CarData[] moved = [.. board.Cars];
                    moved[car] = moved[car].MoveTo(place);
                    if (seen.Add(string.Concat(moved.Select(static it => (char)('0' + it.Place)))))
                        boards.Enqueue((moved, [.. board.Drags, (car, place)]));
                }
            }
        }
        return null;
    }
}
