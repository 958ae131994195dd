namespace Tesmer;

/// <summary>A bubble in which a car sleeps: it neither drives nor matches. A match beside it wakes it.</summary>
public sealed class Sleeper : Marker
{
    public override EntityType Type => EntityType.Sleeper;

    public override int Score => Configs.SleeperScore;

    protected override string AppearSound => "SleeperAppear";

    protected override string DestroyedSound => "SleeperDamaged";

    protected override bool HoldsMatching => true;

    /// <summary>Breathes, but only a little: the car must not stick out of the bubble.</summary>
    public void OnStart() => Body.GetInChildren<SpriteRenderer>()!.Object.Add<PingPongZoom>(zoom => zoom.Construct(1, 1.06f, 1, 0.96f, 1));

    public override void OnPlay(bool isTutorial) => OnStart();

    public override void OnSpawned(Callback? callback)
    {
        OnStart();
        base.OnSpawned(callback);
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo) =>
        damageType == DamageType.MatchingAdjacent || damageType.IsSpecialCarOrRoadRoller() ? OnDestroyed() : -1;
}
