/*
 * Keeps a car in place until two hits have charged it, and shows the charge by a gauge and two
 * pairs of lights. A hit raises _hits at once, which moves the gauge; the lights, the sign and the
 * idle hum follow when the damage animation ends.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>An empty car that two hits charge. Then nothing holds it any more.</summary>
public sealed class BatteryCar : GoalVehicle
{
    /// <summary>
    /// _charges needs an entry for each number of hits from 0 up to this one.
    /// </summary>
    private const int FullLevel = 2;
    private const float ChargeTime = 0.66f;
    private const float GaugeWidth = 0.43f;

    /// <summary>How much of the gauge on the roof is filled, by the hits it has taken.</summary>
    private static readonly float[] _charges = [0.28f, 0.56f, 1];

    private int _hits;

    /// <summary>How many pairs of its lights burn.</summary>
    private int _lights;

    public override EntityType Type => EntityType.BatteryCar;

    public override int Score => Configs.BatteryCarScore;

    public override int Hits => _hits;

    public override bool MoveEnabled => _hits >= FullLevel;

    protected override string? MoveSound => "BatteryCarMove";

    protected override TripleSprite Sprites => EntityFactory.Instance.BatteryCars;

    /// <summary>
    /// Inactive ones included, because the sign is looked up again after it may have been switched
    /// off.
    /// </summary>
    private StageObject Sign => Object.GetChild("Sign", includeInactive: true)!;

    public override void OnPlay(bool isTutorial)
    {
        base.OnPlay(isTutorial);
        ShakeSign(Sign, AnimationConfig.Instance.BatteryCarIcon);
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        // -1 tells that the hit had no effect; this also keeps _hits within _charges.
        if (_hits == FullLevel || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        _hits++;
        Stage.Sound.Play("TargetDamaged");
        OnDirectionChanged();
        Body.PlayAction(Sequence.Create(ActionX.Create(Body, AnimationConfig.Instance.VehicleDamaged), () =>
        {
            // Lags behind _hits until here, so the lights come on after the animation.
            _lights = _hits;
            OnDirectionChanged();
            Sign.SetActive(!MoveEnabled);
            if (MoveEnabled)
                PlayIdle();
        }));
        return ChargeTime;
    }

    protected override void OnDirectionChanged()
    {
        base.OnDirectionChanged();
        EntityFactory factory = EntityFactory.Instance;
        Show("Light1", factory.BatteryLights1, _lights > 0);
        Show("Light2", factory.BatteryLights2, _lights > 1);
        SpriteRenderer gauge = Body.GetChild("Gauge")!.Get<SpriteRenderer>()!;
        gauge.Sprite = Stage.Pictures.Get(_hits > 0 ? "vehicles/battery-car-gauge-green" : "vehicles/battery-car-gauge-red");
        gauge.Fill = _charges[_hits];
        // The field on the roof, in the pictures of the car.
        Vector3 field = EntityFactory.InCell(new Vector2(Direction.IsHorizontal() ? 22.5f : 32.5f, 29)) - EntityFactory.Feet;
        // X is the gauge's left edge, so mirroring must also take off its width: 0.1 to 0.53
        // becomes -0.53 to -0.1.
        gauge.Transform.LocalPosition = Direction.IsLeft() ? field with { X = -field.X - GaugeWidth } : field;
    }

    private void Show(string name, TripleSprite sprites, bool isShown)
    {
        StageObject light = Body.GetChild(name, includeInactive: true)!;
        light.SetActive(isShown);
        light.Get<SpriteRenderer>().SetSprite(sprites, Direction);
    }
}
