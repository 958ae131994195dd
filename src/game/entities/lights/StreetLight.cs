/*
 * Lights up at the first hit that counts and ignores later ones. The hit that lights the last lamp
 * on the board also starts the removal of them all through RemoveAll.
 */
namespace Tesmer;

/// <summary>Once lit, it stays lit. The last one to be lit takes all of them along.</summary>
public sealed class StreetLight : SwitchedLight
{
    private const float ChangeDuration = 0.5f;

    public override EntityType Type => EntityType.StreetLight;

    public override int Score => Configs.StreetLightScore;

    protected override float IdleDuration => On ? 1.95f : 1.75f;

    public void Construct() => Board.All<StreetLight>().Add(this);

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (On || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        // Must come before the test below, which counts this light too.
        Switch(true);
        if (!Board.All<StreetLight>().TrueForAll(static light => light.On))
            return ChangeDuration;
        DelayCall(ChangeDuration, () => RemoveAll<StreetLight>(null));
        // Covers the switching and the leaving: 0.5 + 0.5 = 1 s.
        return ChangeDuration + DisappearDuration;
    }
}
