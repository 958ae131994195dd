using Tesmer.Actions;

namespace Tesmer;

/// <summary>Stands over a car and all that holds that car, and hides them until it is opened.</summary>
public sealed class Container : Obstacle
{
    private const int MaxLevel = 3;
    private const float OpenTime = 0.5f;

    /// <summary>The car is seen again while the container flies off.</summary>
    private const float ShowCarDelay = OpenTime * 0.75f;

    private readonly List<Entity> _hidden = [];
    private Vehicle? _vehicle;

    public override EntityType Type => EntityType.Container;

    public override int Score => Configs.ContainerScore;

    public override bool LayoutEnabled => false;

    public override bool CanHighlightJump => true;

    protected override bool BlockDamage => true;

    protected override string DestroyedSound => "Container";

    protected override float DamagedTime => OpenTime;

    protected override StageObject Body => Object.GetChild("Body")!;

    public void Construct(EntityColor color, int level)
    {
        Init(level, color);
        ShowChains();
    }

    /// <summary>Hides and holds what stands in its cell.</summary>
    public void Activate()
    {
        _vehicle = Cell!.GetVehicle();
        _vehicle?.IncreaseMoveDisabled();
        _vehicle?.IncreaseMatchDisabled();
        Cell.Object?.IsLayoutEnabled = false;
        Cell.BrowseEntities(entity =>
        {
            if (entity != this && entity.Layer >= EntityLayer.Object)
            {
                entity.Hide();
                _hidden.Add(entity);
            }
            return false;
        });
    }

    public override bool EnableToEnter(EntityType type, Direction direction) => false;

    public override string Serialize() => LevelData.Serialize(Type, Color.ToId(), Level);

    protected override void UpdateSprite() => Body.GetInChildren<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetContainerSprite(Color);

    protected override void PlayDamagedEffect() => BreakChains();

    protected override void PlayDestroyedEffect(DamageType damageType)
    {
        if (damageType == DamageType.MatchingAdjacent)
            return;
        BreakChains();
        Game.Effects.Create(EffectFactory.Instance.ContainerDestroyed, Position);
    }

    protected override float PlayDestroyed(DamageType damageType)
    {
        if (damageType != DamageType.MatchingAdjacent)
        {
            // A special car hits what is below as well; not everything goes by that.
            ShowHidden();
            return base.PlayDestroyed(damageType);
        }
        Body.PlayAction(Sequence.Create(ActionX.Create(Body, AnimationConfig.Instance.ContainerDamaged), Object.Destroy));
        DelayCall(ShowCarDelay, ShowHidden);
        return OpenTime;
    }

    private void ShowHidden()
    {
        _vehicle.OrNone()?.DecreaseMoveDisabled();
        _vehicle.OrNone()?.DecreaseMatchDisabled();
        foreach (Entity entity in _hidden)
            entity.OrNone()?.Show();
    }

    /// <summary>Each hit that is left beside the last one is a chain. Answers whether one has gone.</summary>
    private bool ShowChains()
    {
        bool isAnyGone = false;
        for (int i = 1; i < MaxLevel; i++)
        {
            StageObject chain = Object.GetChild($"Chain{i.ToText()}", includeInactive: true)!;
            isAnyGone |= chain.ActiveSelf && Level <= i;
            chain.SetActive(Level > i);
        }
        return isAnyGone;
    }

    private void BreakChains()
    {
        if (ShowChains())
            Game.Effects.Create(EffectFactory.Instance.ContainerChain, Position);
    }
}
