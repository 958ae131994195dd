using Tesmer.Actions;

namespace Tesmer;

/// <summary>Creates the effects of a game. What happens many times a turn comes from pools; everything else is copied and removes itself.</summary>
public sealed class EffectHelper(Transform parent)
{
    private const int Capacity = 10;

    private readonly ParticleSystemPool _carSmoke = new(EffectFactory.Instance.CarSmoke, parent, isWithChildren: false, Capacity);
    private readonly ParticleSystemPool _matching = new(EffectFactory.Instance.Matching, parent, isWithChildren: true, Capacity);
    private readonly ParticleSystemPool _deployCar = new(EffectFactory.Instance.DeployCar, parent, isWithChildren: true, Capacity);
    private readonly ParticleSystemPool _collectMana = new(EffectFactory.Instance.CollectMana, parent, isWithChildren: true, Capacity);

    /// <summary>Below it stand all of them.</summary>
    public Transform Parent { get; } = parent;

    /// <summary>Call it once a frame.</summary>
    public void Update()
    {
        _carSmoke.Update();
        _matching.Update();
        _deployCar.Update();
        _collectMana.Update();
    }

    /// <summary>A copy of an effect among the others; none of none.</summary>
    public StageObject? Create(Template? template) => template?.Create(Parent);

    /// <inheritdoc cref="Create(Template?)"/>
    public StageObject? Create(Template? template, Vector3 position) => template.Create(Parent, position);

    /// <summary>The exhaust of a car, carried by it.</summary>
    public ParticleSystemPoolItem CreateCarSmoke(Transform parent, Vector3 position) => _carSmoke.Create(parent, position);

    public void ReturnCarSmoke(ref ParticleSystemPoolItem? item) => _carSmoke.Return(ref item);

    /// <summary>The burst of a matched car, in its colour. It returns by itself.</summary>
    public void CreateMatching(Vector3 position, EntityColor color = EntityColor.None) =>
        Dress(_matching.Create(Parent, position), color);

    /// <summary>A car that flies to the board, with a trail in its colour.</summary>
    public ParticleSystemPoolItem CreateDeployCar(Vector3 position, EntityColor color, Direction direction)
    {
        ParticleSystemPoolItem item = _deployCar.Create(Parent, position);
        item.StageObject.SetSprite(EntityFactory.Instance.GetCars(color), direction);
        item.StageObject.SetSpriteAlpha(1);
        Dress(item, color);
        return item;
    }

    /// <summary>Hides the car; its trail plays out.</summary>
    public void ReturnDeployCar(ref ParticleSystemPoolItem? item)
    {
        item?.StageObject.SetSpriteAlpha(0);
        _deployCar.Return(ref item);
    }

    /// <summary>Mana that flies in a bow, to one side or the other.</summary>
    /// <param name="callback">Called when it has arrived.</param>
    public ParticleSystemPoolItem CreateManaMove(Vector3 startPos, Vector3 endPos, Callback? callback)
    {
        bool risesFirst = Stage.Random.Value < 0.5f;
        float aside = Stage.Random.Range(-1f, 1f);
        Vector3 controlPos = risesFirst ? new Vector3(startPos.X + aside, endPos.Y, 0) : new Vector3(endPos.X, startPos.Y + aside, 0);

        ParticleSystemPoolItem item = _collectMana.Create(Parent, startPos);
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

    public void ReturnManaMove(ref ParticleSystemPoolItem? item) => _collectMana.Return(ref item);

    /// <summary>Particles take their colours and marks when they begin.</summary>
    private static void Dress(ParticleSystemPoolItem item, EntityColor color)
    {
        item.ParticleSystem.Dress = EffectFactory.Instance.GetDress(color);
        item.ParticleSystem.Play();
    }
}
