/*
 * Toggles at a hit and leaves the decision about removal to CheckAll, which runs once for the
 * whole board after matching. OnDamaged notes in _hasTurnedOn that a light went on, and CheckAll
 * reads and clears these notes.
 */
namespace Tesmer;

/// <summary>Each hit switches it. When all are green after the groups of a pass have left, they go.</summary>
public sealed class TrafficLight : SwitchedLight
{
    private const float ChangeDuration = 1.3f;
    private const int CheckPriority = 10;

    private bool _hasTurnedOn;

    public override EntityType Type => EntityType.TrafficLight;

    public override int Score => Configs.TrafficLightScore;

    protected override float IdleDuration => 1.833f;

    public void Construct()
    {
        if (Board.IsFirst(Type))
            Board.AddTaskOnCheckMatchingFinished(CheckAll, CheckPriority);
        Board.All<TrafficLight>().Add(this);
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (!damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        Switch(!On);
        // Stays set if a second hit switches the light off again; CheckAll still finds that light
        // off and removes none.
        _hasTurnedOn |= On;
        return ChangeDuration;
    }

    private void CheckAll(Callback callback)
    {
        List<TrafficLight> lights = Board.All<TrafficLight>();
        bool isChecked = lights.Exists(static light => light._hasTurnedOn);
        // Cleared even when some lights are still off, so that a note counts for one check only.
        foreach (TrafficLight light in lights)
            light._hasTurnedOn = false;
        if (isChecked && lights.TrueForAll(static light => light.On))
            RemoveAll<TrafficLight>(callback);
        else
            callback();
    }
}
