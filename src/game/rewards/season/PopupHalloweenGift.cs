/*
 * Adapts BaseEventGift to Halloween by overriding its properties with fixed values: the pumpkin as
 * event item, the texts and the avatar reward.
 */
namespace Tesmer;

/// <summary>The gift shop of Halloween, against pumpkins.</summary>
public sealed class PopupHalloweenGift : BaseEventGift, IHalloweenGift
{
    protected override EventItemType EventItemType => EventItemType.Pumpkin;

    protected override TextID Title => TextID.Text_Trick_or_Treat;

    protected override TextID Wish => TextID.Text_happy_halloween;

    protected override TextID ItemName => TextID.Text_pumpkins;

    protected override UserAvatarType AvatarReward => UserAvatarType.Pumpkin;
}
