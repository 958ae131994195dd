namespace Tesmer;

/// <summary>A post in the road. A hit lowers it, and cars drive over it; it comes up again before and after each move, unless one stands on it.</summary>
public sealed class Bollard : Entity
{
    private const float LowerTime = 0.2f;
    private const float AnimationDelayTime = 0.5f;
    private const int StartMovePriority = 20;
    private const int FinishedPriority = 30;

    private bool _isOn;

    public override EntityType Type => EntityType.Bollard;

    /// <param name="isOn">It is up.</param>
    public void Construct(bool isOn)
    {
        _isOn = isOn;
        Object.Get<Animator>()!.Play(isOn ? "On" : "Off");
        SetSortingOrder(0);
        if (Board.IsFirst(Type))
            Board.AddTaskOnStartMove(RaiseAll, StartMovePriority).AddTaskOnFinished(RaiseAll, FinishedPriority);
        Board.All<Bollard>().Add(this);
    }

    public override string Serialize() => LevelData.Serialize(Type, _isOn.ToInt());

    /// <summary>Up, it stands before the cars behind it; down, it lies under those on it.</summary>
    public override void SetSortingOrder(int order) =>
        base.SetSortingOrder(_isOn ? SortingOrders.GetObjectAbove(Row) : SortingOrders.GetObjectBelow(Row));

    public override bool EnableToEnter(EntityType type, Direction direction) => !_isOn;

    public override bool EnableToAdd(EntityType type) => type != EntityType.Smog && base.EnableToAdd(type);

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (!_isOn || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        Toggle();
        return LowerTime;
    }

    private void RaiseAll(Callback callback)
    {
        bool isAnyLow = false;
        foreach (Bollard bollard in Board.All<Bollard>())
        {
            if (bollard._isOn)
                continue;
            isAnyLow = true;
            bollard.Toggle();
        }
        DelayCall(isAnyLow ? AnimationDelayTime : 0, callback);
    }

    private void Toggle()
    {
        if (Cell!.HasObject())
            return;
        _isOn = !_isOn;
        Object.Get<Animator>()!.Play(_isOn ? "ToggleOn" : "ToggleOff");
        SetSortingOrder(0);
    }
}
