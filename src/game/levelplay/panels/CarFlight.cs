using Tesmer.Actions;

namespace Tesmer;

/// <summary>A car flies in a bow to its launch pad, with a trail behind it.</summary>
internal static class CarFlight
{
    /// <summary>How much larger a car is in the player's hand than on the board.</summary>
    private const float StartScale = 1.7f;

    /// <summary>It turns the way in which it will drive on the last part of its flight.</summary>
    private const float TurnStart = 0.4f;

    /// <summary>How narrow it is halfway through that turn.</summary>
    private const float TurnWidth = 0.35f;

    /// <param name="direction">Where it will drive from there.</param>
    public static void Start(EffectHelper effects, CarType car, Vector3 start, Vector3 end, Direction direction, Callback callback)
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
                Parallel.Create(
                    QuadBezierMove.Create(subject, end, control, time, config.CarDeployEaseType),
                    CallFuncFloat.Create(LerpFloatController.Create(0, 1, time), passed => Pose(subject, passed))),
                arrived));

        void Pose(StageObject subject, float passed)
        {
            subject.Transform.SetScale(StartScale + (1 - StartScale) * passed);
            if (way == direction)
                return;
            float turned = Math.Clamp((passed - TurnStart) / (1 - TurnStart), 0, 1);
            // Not the trail.
            SpriteRenderer picture = subject.GetInChildren<SpriteRenderer>()!;
            picture.Transform.LocalScale = new Vector3(MathF.Max(MathF.Abs(1 - 2 * turned), TurnWidth), 1, 1);
            if (turned > 0.5f)
                picture.SetSprite(EntityFactory.Instance.GetCars(car), direction);
        }
    }
}
