/*
 * Holds a goal vehicle in place until one hit has repaired it. The hit sets _isRepaired at once,
 * and with it Hits, MoveEnabled and the choice of sprites; the picture is refreshed and the sign
 * removed when the damage animation ends.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Broken: it can't drive until a hit has repaired it. Then nothing holds it any more.</summary>
public sealed class FireTruck : GoalVehicle
{
    private const float RepairTime = 0.66f;

    private bool _isRepaired;

    public override EntityType Type => EntityType.FireTruck;

    public override bool Target => true;

    public override int Score => Configs.FireTruckScore;

    public override int Hits => _isRepaired ? 1 : 0;

    public override bool MoveEnabled => _isRepaired;

    protected override string? MoveSound => "FireTruckMove";

    protected override TripleSprite Sprites => EntityFactory.Instance.GetFireTrucks(_isRepaired);

    private StageObject Sign => Object.GetChild("Sign", includeInactive: true)!;

    public override void OnPlay(bool isTutorial)
    {
        base.OnPlay(isTutorial);
        ShakeSign(Sign, AnimationConfig.Instance.FireTruckRepair);
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        // A repaired truck takes no further hit; -1 tells that nothing happened.
        if (_isRepaired || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        _isRepaired = true;
        Stage.Sound.Play("TargetDamaged");
        Body.PlayAction(Sequence.Create(ActionX.Create(Body, AnimationConfig.Instance.VehicleDamaged), () =>
        {
            // Called though the direction is the same, to show the repaired sprites.
            OnDirectionChanged();
            Sign.SetActive(false);
            // The first hum, as OnPlay starts none for a broken truck.
            PlayIdle();
        }));
        return RepairTime;
    }
}
