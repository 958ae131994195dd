namespace Tesmer;

/// <summary>Counts the points of the season's pass. Those that the last level won count when they have flown here.</summary>
public sealed class UserEventItem : Component
{
    private RollingNumber _number = null!;

    public void Construct(Label number, Image icon)
    {
        _number = number.Object.GetOrAdd<RollingNumber>();
        _number.Show(GamePrefs.SeasonPoints - RewardFlights.GetAwaited(ItemType.EventItem));
        icon.Sprite = UIFactory.GetSpriteItemRewards(ItemType.EventItem);
        Object.Add<CollectItemRewards>(place => (place.ItemTypes, place.Target) = ([ItemType.EventItem], icon.Transform));
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);
    }

    protected override void OnGone() => Messenger.RemoveListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);

    private void OnItemChanged(ItemType type, int change)
    {
        if (type == ItemType.EventItem)
            _number.RollTo(_number.Value + change);
    }
}
