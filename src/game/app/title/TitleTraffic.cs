namespace Tesmer;

/// <summary>Small cars on the road behind the waiting ones: they come from the horizon or drive away to it.</summary>
internal sealed class TitleTraffic : Component
{
    private const float DriveTime = 3.2f;
    private const int FirstOrder = 20;

    private readonly List<(SpriteRenderer Car, bool Leaves, float Time)> _cars = [];
    private float _untilNext = 2;

    protected override void OnFrame()
    {
        if ((_untilNext -= Stage.Time.Delta) <= 0)
        {
            _untilNext = Stage.Random.Range(1.5f, 5f);
            bool leaves = Stage.Random.Value < 0.5f;
            var car = new StageObject("passing car", Transform).Add<SpriteRenderer>();
            car.Sprite = Stage.Pictures.Get($"board/car-{Enums.EntityColors[Stage.Random.Range(0, Enums.EntityColorCount)].ToPicture()}-{(leaves ? "up" : "down")}");
            _cars.Add((car, leaves, 0));
        }
        for (int i = _cars.Count - 1; i >= 0; i--)
        {
            (SpriteRenderer car, bool leaves, float time) = _cars[i];
            time += Stage.Time.Delta;
            _cars[i] = (car, leaves, time);
            if (time < DriveTime)
            {
                Place(car, leaves, time / DriveTime);
                continue;
            }
            car.Object.Destroy();
            _cars.RemoveAt(i);
        }
    }

    /// <summary>Puts a car on its own side of the road: they keep to the right here.</summary>
    private static void Place(SpriteRenderer car, bool leaves, float way)
    {
        // The nearer, the faster.
        float near = leaves ? (1 - way) * (1 - way) : way * way;
        Vector3 road = TitleRoad.PointAt(near);
        float scale = road.Z / 2 / 130;
        car.Transform.Position = TitleScene.InWorld(new Vector2(road.X + road.Z / 4 * (leaves ? 1 : -1), road.Y - 45 * scale));
        car.Transform.LocalScale = new Vector3(scale, scale, 1);
        car.SortingOrder = FirstOrder + (int)(near * 10);
    }
}
