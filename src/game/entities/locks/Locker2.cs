/*
 * Holds a car until one match or special hit breaks it through Marker. Its arrival replaces
 * Marker's swelling with a separate effect, after which the real lock appears.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>A strong lock that spreads over a car. One match of the car breaks it.</summary>
public sealed class Locker2 : Marker
{
    private const float SpreadFrame = 0.1f;

    public override EntityType Type => EntityType.Locker2;

    public override int Score => Configs.Locker2Score;

    protected override string AppearSound => "Locker2Appear";

    public override void OnSpawned(Callback? callback)
    {
        Stage.Sound.Play(AppearSound);
        // Hidden so that lock and effect don't show together. Body also finds inactive children,
        // so it can be switched on again below.
        Body.SetActive(false);
        StageObject spread = Game.Effects.Create(EffectFactory.Instance.Locker2Spread, Position)!;
        ActionX frames = ActionHelper.CreateSpriteAnimation(spread.Get<SpriteRenderer>()!, EffectFactory.Instance.Locker2Spreads, SpreadFrame);
        // The callback waits for the last picture: six pictures at 0.1 s would take 0.6 s.
        spread.PlayAction(Sequence.Create(frames, () =>
        {
            spread.Destroy();
            Body.SetActive(true);
            callback?.Invoke();
        }));
    }

    /// <summary>
    /// A match beside the car is not enough and gives -1.
    /// </summary>
    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo) =>
        damageType == DamageType.Matching || damageType.IsSpecialCarOrRoadRoller() ? OnDestroyed() : -1;
}
