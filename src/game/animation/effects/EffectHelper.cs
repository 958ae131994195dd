using Tesmer.Actions;

namespace Tesmer;

/// <summary>Creates the effects of a level. What happens many times a turn comes from pools; everything else is copied and removes itself.</summary>
public static class EffectHelper
{
    private const int Capacity = 10;

    private static Pools? _pools;

    private static Pools Level => _pools ?? throw new InvalidOperationException("there are pooled effects only in a level");

    /// <summary>Makes the pools. The level calls it when it is created; outside of a level it does nothing.</summary>
    public static void Init() => _pools = MainGame.Instance is { } level ? new Pools(level.EffectParent) : null;

    /// <summary>Forgets the pools. The level calls it at its end.</summary>
    public static void Destroy() => _pools = null;

    /// <summary>The level calls it once a frame.</summary>
    public static void Update() => _pools?.Update();

    /// <summary>A copy of an effect among those of the level; none of none.</summary>
    public static StageObject? Create(Template? template) => template?.Create(Context.EffectParent);

    /// <inheritdoc cref="Create(Template?)"/>
    public static StageObject? Create(Template? template, Vector3 position) => template.Create(Context.EffectParent, position);

    /// <summary>The exhaust of a car, carried by it.</summary>
    public static ParticleSystemPoolItem CreateCarSmoke(Transform parent, Vector3 position) => Level.CarSmoke.Create(parent, position);

    public static void ReturnCarSmoke(ref ParticleSystemPoolItem? item) => Level.CarSmoke.Return(ref item);

    /// <summary>The burst of a matched car, in its colour. It returns by itself.</summary>
    public static void CreateMatching(Vector3 position, EntityColor color = EntityColor.None) =>
        Dress(Level.Matching.Create(Level.Parent, position), color);

    /// <summary>A car that flies to the board, with a trail in its colour.</summary>
    public static ParticleSystemPoolItem CreateDeployCar(Vector3 position, EntityColor color, Direction direction)
    {
        ParticleSystemPoolItem item = Level.DeployCar.Create(Level.Parent, position);
        item.StageObject.SetSprite(EntityFactory.Instance.GetCars(color), direction);
        item.StageObject.SetSpriteAlpha(1);
        Dress(item, color);
        return item;
    }

    /// <summary>Hides the car; its trail plays out.</summary>
    public static void ReturnDeployCar(ref ParticleSystemPoolItem? item)
    {
        item?.StageObject.SetSpriteAlpha(0);
        Level.DeployCar.Return(ref item);
    }

    /// <summary>Mana that flies in a bow, to one side or the other.</summary>
    /// <param name="callback">Called when it has arrived.</param>
    public static ParticleSystemPoolItem CreateManaMove(Vector3 startPos, Vector3 endPos, Callback? callback)
    {
        bool risesFirst = Stage.Random.Value < 0.5f;
        float aside = Stage.Random.Range(-1f, 1f);
        Vector3 controlPos = risesFirst ? new Vector3(startPos.X + aside, endPos.Y, 0) : new Vector3(endPos.X, startPos.Y + aside, 0);

        ParticleSystemPoolItem item = Level.CollectMana.Create(Level.Parent, startPos);
        ParticleSystemPoolItem? flying = item;
        MainGameConfig config = MainGameConfig.Instance;
        item.StageObject.PlayAction(Sequence.Create(
            QuadBezierMove.Create(item.StageObject, endPos, controlPos, config.CollectManaDuration, config.CollectManaEaseType),
            () =>
            {
                ReturnManaMove(ref flying);
                callback?.Invoke();
            }));
        return item;
    }

    public static void ReturnManaMove(ref ParticleSystemPoolItem? item) => Level.CollectMana.Return(ref item);

    /// <summary>Particles take their colours and marks when they begin.</summary>
    private static void Dress(ParticleSystemPoolItem item, EntityColor color)
    {
        item.ParticleSystem.Dress = EffectFactory.Instance.GetDress(color);
        item.ParticleSystem.Play();
    }

    private sealed class Pools(Transform parent)
    {
        public Transform Parent => parent;

        public ParticleSystemPool CarSmoke { get; } = new(EffectFactory.Instance.CarSmoke, parent, isWithChildren: false, Capacity);

        public ParticleSystemPool Matching { get; } = new(EffectFactory.Instance.Matching, parent, isWithChildren: true, Capacity);

        public ParticleSystemPool DeployCar { get; } = new(EffectFactory.Instance.DeployCar, parent, isWithChildren: true, Capacity);

        public ParticleSystemPool CollectMana { get; } = new(EffectFactory.Instance.CollectMana, parent, isWithChildren: true, Capacity);

        public void Update()
        {
            CarSmoke.Update();
            Matching.Update();
            DeployCar.Update();
            CollectMana.Update();
        }
    }
}
