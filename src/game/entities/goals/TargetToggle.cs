/*
 * Switches between off and on, driven by two inputs: hits through OnDamaged, and the board's
 * MoveStarted event. A hit while off switches it on, and a hit while on collects it.
 */
namespace Tesmer;

/// <summary>A goal that a hit switches on. It must be hit again soon, or it goes out.</summary>
public sealed class TargetToggle : Entity
{
    private EntityType _entityType = EntityType.None;
    private int _score;
    private bool _isOn;
    private bool _isDamaged;
    private bool _isCollected;

    public override EntityType Type => _entityType;

    public override int Score => _score;

    public override int Hits => _isOn ? 1 : 0;

    public void Construct(EntityType entityType, int score)
    {
        (_entityType, _score) = (entityType, score);
        Board.Events.AddListener(MainGameEventID.MoveStarted, OnMoveStarted);
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (_isCollected || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        if (_isOn)
        {
            _isCollected = true;
            return Collect();
        }
        _isDamaged = true;
        Stage.Sound.Play("TargetDamaged");
        Switch(true);
        return MainGameConfig.Instance.ConstructionAnimLength;
    }

    /// <summary>
    /// Undoes the subscription made in Construct, so the board's events no longer call a goal that
    /// is gone.
    /// </summary>
    protected override void OnGone() => Board.Events.RemoveListener(MainGameEventID.MoveStarted, OnMoveStarted);

    /// <summary>It stays on for the whole next move.</summary>
    private void OnMoveStarted()
    {
        // Switched on during move 1, it survives the start of move 2, which only clears
        // _isDamaged; the start of move 3 switches it off unless a hit has collected it.
        if (_isOn && !_isDamaged && !_isCollected)
            Switch(false);
        _isDamaged = false;
    }

    private void Switch(bool isOn)
    {
        _isOn = isOn;
        Object.Get<Animator>()?.Play(isOn ? "On" : "Off");
    }
}
