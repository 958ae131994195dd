/*
 * Lets a covered cell answer for the EntityGroup that lies over it, by passing questions and hits
 * on to that group. Before Construct there is no group, and the fallbacks answer.
 */
namespace Tesmer;

/// <summary>Stands for a larger thing in one of its cells.</summary>
public sealed class EntityItem : Entity
{
    private EntityType _entityType = EntityType.EmptyObject;
    private EntityGroup? _group;

    public override EntityType Type => _entityType;

    public override bool Target => _group?.Target == true;

    public override EntityColor Color => _group?.GetItemColor(this) ?? EntityColor.None;

    public override bool LayoutEnabled => false;

    public override bool CanHighlightJump => false;

    /// <summary>
    /// The type is read from the group once, here: a later change of its ItemType doesn't reach the
    /// item.
    /// </summary>
    public void Construct(EntityGroup group) => (_group, _entityType) = (group, group.ItemType);

    /// <summary>A board written as text marks the cell as covered.</summary>
    public override string Serialize() => "\"";

    public override bool EnableToEnter(EntityType type, Direction direction) =>
        _group?.EnableToEnter(type, direction) ?? base.EnableToEnter(type, direction);

    public override void OnBumped(Direction direction) => _group?.OnBumped(direction);

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo) => _group?.OnItemDamaged(this, damageType, damageInfo) ?? -1;
}
