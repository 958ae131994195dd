namespace Tesmer;

/// <summary>The cars with which a level's lesson begins. The lesson's text lists what happens, "1_3_5_0_0_0|0_2": the kind, the car, and more.</summary>
internal static class LessonCars
{
    private const int Deploy = 1;
    private const int LastKind = 2;
    private const char StepSeparator = '|';

    public static List<CarType> Read(string lesson)
    {
        string steps = lesson.StartsWith('[') ? KeyValueList.Deserialize(lesson).GetString("b", "") : lesson;
        var cars = new List<CarType>();
        foreach (string step in steps.Split(StepSeparator, StringSplitOptions.RemoveEmptyEntries))
        {
            List<int> numbers = JsonHelper.GetInts(step, LevelData.ParamSeparator);
            if (numbers.Count < 2 || numbers[0] is < 0 or > LastKind)
                continue;
            // A special car that is to be sent comes out of a group on the board.
            var car = (CarType)numbers[1];
            if (numbers[0] != Deploy || car.IsColorCar())
                cars.Add(car);
        }
        return cars;
    }
}
