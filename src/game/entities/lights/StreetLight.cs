namespace Tesmer;

/// <summary>Once lit, it stays lit. The last one to be lit takes all of them along.</summary>
public sealed class StreetLight : SwitchedLight
{
    private const float ChangeDuration = 0.5f;

    private static readonly List<StreetLight> _streetLights = [];

    public override EntityType Type => EntityType.StreetLight;

    public override int Score => Configs.StreetLightScore;

    protected override float IdleDuration => On ? 1.95f : 1.75f;

    public void Construct()
    {
        EntityStatics.AddStatic(Type, _streetLights.Clear);
        _streetLights.Add(this);
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (On || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        Switch(true);
        if (!_streetLights.TrueForAll(static light => light.On))
            return ChangeDuration;
        DelayCall(ChangeDuration, static () => RemoveAll(_streetLights, null));
        return ChangeDuration + DisappearDuration;
    }
}
