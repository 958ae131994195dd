/*
 * Keeps two colours and gives up the outer one first. Construct adds the outer colour to the board
 * and starts at level 2; from then on one flag, set in RemoveOuter, decides the colour, the hits
 * and the sprites.
 */
namespace Tesmer;

/// <summary>A cone in a cone: the outer one wants a group of its colour first, then the inner one.</summary>
public sealed class DoubleTrafficCone : Obstacle
{
    private EntityColor _outerColor = EntityColor.None;
    private bool _isOuterGone;

    public override EntityType Type => EntityType.DoubleTrafficCone;

    public override EntityColor Color => _isOuterGone ? BaseColor : _outerColor;

    /// <summary>
    /// Serialize writes both colours even when the outer cone is gone, so this 1 is what tells the
    /// two states apart.
    /// </summary>
    public override int Hits => _isOuterGone ? 1 : 0;

    public void Construct(EntityColor innerColor, EntityColor outerColor)
    {
        _outerColor = outerColor;
        Board.AddColor(outerColor);
        Init(2, innerColor);
    }

    public override string Serialize() => LevelData.Serialize(Type, BaseColor.ToId(), _outerColor.ToId());

    protected override void UpdateSprite()
    {
        EntityFactory factory = EntityFactory.Instance;
        Object.GetChild("Inner")!.Get<SpriteRenderer>()!.Sprite =
            _isOuterGone ? factory.GetTrafficConeSprite(1, BaseColor) : factory.GetDoubleTrafficCone(BaseColor, isOuter: false);
        StageObject outer = Object.GetChild("Outer", includeInactive: true)!;
        outer.SetActive(!_isOuterGone);
        outer.Get<SpriteRenderer>()!.Sprite = factory.GetDoubleTrafficCone(_outerColor, isOuter: true);
    }

    protected override void OnHit() => RemoveOuter();

    protected override void PlayDamagedEffect() => Game.Effects.Create(EffectFactory.Instance.TrafficConeDamaged, Position);

    protected override float OnDestroyed(DamageType damageType)
    {
        RemoveOuter();
        return base.OnDestroyed(damageType);
    }

    private void RemoveOuter()
    {
        // Both OnHit and OnDestroyed lead here. The check keeps it to one RemoveColor for the one
        // AddColor in Construct.
        if (_isOuterGone)
            return;
        _isOuterGone = true;
        Board.RemoveColor(_outerColor);
    }
}
