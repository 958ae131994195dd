using Tesmer.Actions;

namespace Tesmer;

/// <summary>A pad on which a hit puts a box. Then a lift truck can fetch it; it counts when that truck leaves the board.</summary>
public sealed class LiftTruckBox : Entity
{
    private const float DamageDuration = 0.5f;
    private const float LinkTruckDuration = 0.1f;

    /// <summary>How much higher a pad lies on a highway: that has a kerb below.</summary>
    private const float HighwayRise = 0.05f;

    private static readonly FloatDiagram _linkDiagram = new(0, 0, 0.75f, 0.175f, 1, 0.1f);

    public override EntityType Type => EntityType.LiftTruckBox;

    public override bool Target => true;

    public override int Score => Configs.LiftTruckBoxScore;

    public override int Hits => Ready ? 1 : 0;

    /// <summary>The box stands on its pad.</summary>
    public bool Ready { get; private set; }

    /// <summary>A truck has it, or is about to: it isn't there for another one.</summary>
    public bool IsTaken { get; set; }

    private StageObject Body => Object.GetChild("Body")!;

    /// <summary>Turns the pad to the truck that will come.</summary>
    /// <param name="direction">Where that drives.</param>
    public void SetDirection(Direction direction)
    {
        StageObject pad = Body.GetChild("Picture")!;
        pad.Get<SpriteRenderer>()!.Sprite = Stage.Pictures.Get(direction.IsHorizontal() ? "goals/lift-truck-box-pad-side" : "goals/lift-truck-box-pad-up");
        // Trucks may come from both sides.
        bool isOnHighway = direction.IsHorizontal() && Highway.Find(Board, Row, Column) is { Horizontal: true };
        pad.Transform.LocalPosition = new Vector3(0, isOnHighway ? HighwayRise : 0, 0) - EntityFactory.Feet;
    }

    /// <summary>It stands before the truck that carries it.</summary>
    public override void SetSortingOrder(int order) => base.SetSortingOrder(order + 3);

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (Ready || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        Ready = true;
        Stage.Sound.Play("TargetDamaged");
        Game.Effects.Create(EffectFactory.Instance.LiftTruckBoxDamaged, Position);
        Body.GetChild("Box", includeInactive: true)!.SetActive(true);
        Body.PlayAction(ActionX.Create(Body, AnimationConfig.Instance.TrafficConeDamaged));
        if (FindTruck() is not { } truck)
            return DamageDuration;
        IsTaken = true;
        DelayCall(DamageDuration - 0.05f, () => truck.OrNone()?.LinkBox(this, null));
        return DamageDuration + LiftTruck.LinkBoxDuration + LinkTruckDuration;
    }

    /// <summary>A truck has its fork under it.</summary>
    public void OnLink(Callback? callback)
    {
        Vector3 rest = Body.Transform.LocalPosition;
        Body.PlayAction(CallFuncFloat.Create(
            DiagramFloatController.Create(_linkDiagram, LinkTruckDuration), height => Body.Transform.LocalPosition = rest + new Vector3(0, height, 0)));
        DelayCall(LinkTruckDuration, () => callback?.Invoke());
    }

    public void OnLiftTruckExited(Callback callback) => Collect(callback: callback);

    /// <summary>One that stands beside it and faces it.</summary>
    private LiftTruck? FindTruck()
    {
        for (Direction side = Direction.Left; side <= Direction.Down; side++)
            if (Board.GetNeighbourCell(Cell!, side)?.Object is LiftTruck truck && truck.Direction == side.Reverse())
                return truck;
        return null;
    }
}
