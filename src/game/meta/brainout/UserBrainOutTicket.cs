/*
 * Keeps a rolling number in step with the player's tickets: Construct sets it and subscribes, and
 * each change rolls it on from its own value.
 */
namespace Tesmer;

/// <summary>Counts the tickets for riddles. Those that were just won count when they have flown here.</summary>
public sealed class UserBrainOutTicket : Component
{
    private RollingNumber _number = null!;

    public void Construct(Label number, Image icon)
    {
        _number = number.Object.GetOrAdd<RollingNumber>();
        _number.Show(GamePrefs.BrainOutTickets);
        Object.Add<CollectItemRewards>(place => (place.ItemTypes, place.Target) = ([ItemType.BrainOutTicket], icon.Transform));
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);
    }

    /// <summary>
    /// May run before Construct, while there is no number yet. With 5 tickets owned and 2 awaited
    /// it shows 3.
    /// </summary>
    protected override void OnEnable() => _number?.Show(GamePrefs.BrainOutTickets - RewardFlights.GetAwaited(ItemType.BrainOutTicket));

    protected override void OnGone() => Messenger.RemoveListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);

    private void OnItemChanged(ItemType type, int change)
    {
        // A loss can't take it below zero: 1 with a change of -2 gives 0.
        if (type == ItemType.BrainOutTicket)
            _number.RollTo(Math.Max(_number.Value + change, 0));
    }
}
