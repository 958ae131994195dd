namespace Tesmer;

/// <summary>Counts what comes back by itself, lives or tickets, and shows when the next one comes.</summary>
public abstract class SupplyCounter : TimeCountdown2
{
    private RollingNumber _number = null!;

    /// <summary>What it counts. Rewards count when they have flown here.</summary>
    protected int Current { get; private set; }

    protected Image Icon { get; private set; } = null!;

    protected abstract ItemType ItemType { get; }

    /// <summary>What flies here when it was won.</summary>
    protected virtual ItemType[] Collected => [ItemType];

    protected abstract EventID Changed { get; }

    /// <summary>What the player has. Asking adds what has come back meanwhile.</summary>
    protected abstract int Stock { get; }

    protected abstract int Max { get; }

    /// <summary>When the next one comes.</summary>
    protected abstract DateTime? NextTime { get; }

    private int Counted => Stock - RewardFlights.GetAwaited(ItemType);

    /// <param name="number">Shows how many there are.</param>
    /// <param name="icon">Lies under the number.</param>
    /// <param name="time">Shows the time to the next one.</param>
    public virtual void Construct(Label number, Image icon, Label time)
    {
        (Icon, TextCooldown) = (icon, time.Object.GetOrAdd<SetupText>());
        _number = number.Object.GetOrAdd<RollingNumber>();
        Current = Counted;
        _number.Show(Current);
        Object.Add<CollectItemRewards>(place => (place.ItemTypes, place.Target) = (Collected, icon.Transform));
        Messenger.AddListener<int>(Changed, OnChanged);
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);
        Refresh(Current);
    }

    public abstract void ClickButton();

    protected void Refresh(int count)
    {
        Current = count;
        ShowTime();
        _number.RollTo(count);
    }

    /// <summary>Shows when the next one comes, or that there are enough.</summary>
    protected virtual void ShowTime()
    {
        _number.Object.SetActive(true);
        Follow(() => NextTime);
        if (Current >= Max)
            TextCooldown!.SetText(TextID.Full);
        else if (FinishTime == null)
            ShowLocked(TextCooldown!);
        else
            // The time stays that was just written.
            TextCooldown!.SetText(TextID.Blank_Text);
    }

    /// <summary>None comes by itself yet.</summary>
    protected virtual void ShowLocked(SetupText text) => text.SetText("");

    protected virtual void OnItemChanged(ItemType type, int change)
    {
        if (type == ItemType)
            Refresh(Current + change);
    }

    protected void HideNumber() => _number.Object.SetActive(false);

    protected override string GetText(int seconds) => seconds.ToHHMMSSString();

    protected override void OnFinished()
    {
        Refresh(Counted);
        base.OnFinished();
    }

    protected override void OnGone()
    {
        Messenger.RemoveListener<int>(Changed, OnChanged);
        Messenger.RemoveListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);
    }

    private void OnChanged(int _) => Refresh(Counted);
}
