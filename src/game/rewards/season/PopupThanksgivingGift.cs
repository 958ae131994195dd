/*
 * Adapts BaseEventGift to Thanksgiving by overriding its properties with fixed values: the turkey
 * as event item, the texts and the avatar reward.
 */
namespace Tesmer;

/// <summary>The gift shop of Thanksgiving, against turkeys.</summary>
public sealed class PopupThanksgivingGift : BaseEventGift, IThanksgivingGift
{
    protected override EventItemType EventItemType => EventItemType.Turkey;

    protected override TextID Title => TextID.Text_thanksgiving;

    protected override TextID Wish => TextID.Text_happy_thanksgiving;

    protected override TextID ItemName => TextID.Text_Turkey;

    protected override UserAvatarType AvatarReward => UserAvatarType.Turkey;
}
