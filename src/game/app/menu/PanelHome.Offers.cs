using Brenvik;
using static Brenvik.PopupSteps;

namespace Tesmer;

// The offer that comes by itself now and then.
public sealed partial class PanelHome
{
    /// <summary>Whether the weekend's offer is on sale; its icon ends it.</summary>
    public static bool HasWeekendOffer { get => OfferRotation.HasWeekendOffer; set => OfferRotation.HasWeekendOffer = value; }

    private IEnumerator<Wait?> ShowOffer()
    {
        OfferRotation.CheckDay();
        Type? offer = null;
        if (OfferRotation.IsDue())
        {
            offer = OfferRotation.Next();
        }
        else if (OfferRotation.IsMembershipNew)
        {
            OfferRotation.ShowMembership();
            offer = typeof(IMembershipOffer);
        }
        if (offer == typeof(IBuyTicketSeason))
            yield return ForPopup(SellPass);
        else if (offer != null && PoolManager.Instance.GetInstance(offer) is IPopupOffer popup)
            yield return ForPopup(done =>
            {
                (MainMenu.CountShowOffer, MainMenu.ShowOfferViaButton) = (MainMenu.CountShowOffer + 1, false);
                popup.OnShow(done);
            });
    }

    /// <summary>Who buys the pass sees it at once, unless a milestone is waiting: then it is shown later anyway.</summary>
    private void SellPass(Callback done) => PanelHelper.ShowBuyTicketSeason(
        [.. Configs.GetGoldenPassReward()], TypeIAP.superpass_1999,
        () =>
        {
            _isPassShown = !Configs.HasUnlockMilestoneSeasonPass(GamePrefs.SeasonCurrentMilestone, GamePrefs.SeasonPoints);
            if (_isPassShown)
                PanelHelper.OpenPopup<ISeasonPass>(done);
            else
                done();
        },
        done);
}
