/*
 * Shows one daily gift and hands it out when the button is clicked. Opening only displays the
 * coming day; the claim is what moves the stored date and count. End runs after the reward was
 * shown, and either closes the popup or leads on to the membership offer.
 */
using Brenvik;

namespace Tesmer;

/// <summary>The gift of a day of the membership. After the last one the player is asked whether they want another month.</summary>
public sealed class PopupDailyMembershipReward : BasePopupHasButton, IDailyMembershipReward
{
    private ItemsCreator _items = null!;

    protected override string ButtonElement => "claim button";

    public override void OnOpenPopup()
    {
        BlockClosePopup = true;
        // The stored count holds the gifts already taken, so this one is the next: with 30 days
        // and 29 taken, day is 30, left is 0 and the ending text appears.
        int day = GamePrefs.DayReceivedMembershipRewards + 1, left = Configs.AmountDayReceiveMonthly - day;
        View.SetText("day", TextID.Text_reward_day, day);
        if (left > 0)
            View.SetText("days left", TextID.Text_DayRemain_ReceiveReward, left);
        else
            View.SetText("days left", TextID.Text_membership_ended);
        _items.SetDatas(Membership.DailyGift);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _items = View.Items("item", new Vector2(196, 0));
    }

    protected override void OnClickButton() => PlayCloseAnimationCallback(() =>
    {
        List<ItemData> gift = Membership.DailyGift;
        GamePrefs.LastDayReceiveMembershipRewards = TimeHelper.Now;
        GamePrefs.DayReceivedMembershipRewards++;
        PanelHelper.ShowReward(gift, End);
        // Reads the count after it was raised, so it reports the same days left as the popup
        // showed.
        EventAnalyticConfigs.LogEventClaimMemebership(Configs.AmountDayReceiveMonthly - GamePrefs.DayReceivedMembershipRewards);
    });

    private void End()
    {
        if (GamePrefs.HasMembershipReward)
        {
            ClosePopup();
            return;
        }
        PanelHelper.SetActiveSagaIcon(typeof(IMembershipOffer), true);
        PanelHelper.OpenPopup<IMembershipOffer>(() => ClosePopup());
    }
}
