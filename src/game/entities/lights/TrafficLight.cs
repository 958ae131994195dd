namespace Tesmer;

/// <summary>Each hit switches it. When all are green after the groups of a pass have left, they go.</summary>
public sealed class TrafficLight : SwitchedLight
{
    private const float ChangeDuration = 1.3f;
    private const int CheckPriority = 10;

    private static readonly List<TrafficLight> _trafficLights = [];
    private static bool _hasTurnedOn;

    public override EntityType Type => EntityType.TrafficLight;

    public override int Score => Configs.TrafficLightScore;

    protected override float IdleDuration => 1.833f;

    public void Construct()
    {
        if (EntityStatics.AddStatic(Type, _trafficLights.Clear))
        {
            _hasTurnedOn = false;
            Board.AddTaskOnCheckMatchingFinished(CheckAll, CheckPriority);
        }
        _trafficLights.Add(this);
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (!damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        Switch(!On);
        _hasTurnedOn |= On;
        return ChangeDuration;
    }

    private static void CheckAll(Callback callback)
    {
        bool isChecked = _hasTurnedOn;
        _hasTurnedOn = false;
        if (isChecked && _trafficLights.TrueForAll(static light => light.On))
            RemoveAll(_trafficLights, callback);
        else
            callback();
    }
}
