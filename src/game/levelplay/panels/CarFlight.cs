using Tesmer.Actions;

namespace Tesmer;

/// <summary>A car flies in a bow to its launch pad, with a trail behind it.</summary>
internal static class CarFlight
{
    /// <summary>How much larger a car is in the player's hand than on the board.</summary>
    private const float StartScale = 1.7f;

    public static void Start(EffectHelper effects, CarType car, Vector3 start, Vector3 end, Callback callback)
    {
        MainGameConfig config = MainGameConfig.Instance;
        Vector3 control = Helper.GetQuadBezierControlPos(start, end, config.CarDeployControlOffset, isFromStart: false);
        float time = config.GetCarDeployTime(Vector3.Distance(start, control) + Vector3.Distance(control, end));
        Direction way = end.Y < start.Y ? Direction.Down : Direction.Up;
        if (car.IsColorCar())
        {
            ParticleSystemPoolItem? flying = effects.CreateDeployCar(start, car.GetEntityColor(), way);
            Move(flying.StageObject, () =>
            {
                effects.ReturnDeployCar(ref flying);
                callback();
            });
            return;
        }
        StageObject special = effects.Create(EffectFactory.Instance.GetDeploy(car.ToSpecialCarType()), start)!;
        if (way == Direction.Up)
            special.SetSprite(EntityFactory.Instance.GetCars(car), way);
        Move(special, () =>
        {
            special.SetSpriteAlpha(0);
            special.GetInChildren<ParticleSystem>()?.Stop();
            callback();
        });

        void Move(StageObject subject, Callback arrived) =>
            subject.PlayAction(Sequence.Create(
                Parallel.Create(QuadBezierMove.Create(subject, end, control, time, config.CarDeployEaseType), Scale.Create(subject, StartScale, 1, time)),
                arrived));
    }
}
