namespace Tesmer;

/// <summary>The map of the adventure, an island that is seen whole. Each level costs a ticket.</summary>
public class Adventure : ChallengeBehaviour
{
    protected override bool CanPlay => GamePrefs.HasTicket;

    protected override ChallengeType ChallengeType => ChallengeType.Adventure;

    /// <summary>Taller views see a larger island.</summary>
    protected override void Fit(UIRect view) => Map.Transform.SetScale(MathF.Max(view.Height / Map.Height, 1));

    protected override void ShowPopupRefill()
    {
        PathTypeIDWrap.MenuRefillTicket2();
        PanelHelper.ShowPopupBuyTicket(item => AnalyticsManager.RefillTicketMainMenuSuccess(item, OnRefillSucces), OnCloseRefill);
    }
}
