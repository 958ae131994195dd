namespace Tesmer;

/// <summary>Counts the player's tickets for the adventure. A tap offers more of them.</summary>
public sealed class UserTicket : SupplyCounter
{
    protected override ItemType ItemType => ItemType.Ticket;

    protected override EventID Changed => EventID.TicketsChanged;

    protected override int Stock => GamePrefs.Tickets;

    protected override int Max => Configs.MaxTickets;

    protected override DateTime? NextTime => GamePrefs.FreeTicketNextTime;

    public override void ClickButton()
    {
        if (GamePrefs.Tickets >= Configs.MaxTickets)
        {
            PanelHelper.ShowPopupConfirm(TextID.Title_Buy_Tickets, TextID.Message_Full_Tickets);
        }
        else
        {
            PathTypeIDWrap.MenuRefillTicket();
            PanelHelper.ShowPopupBuyTicket(static item => AnalyticsManager.RefillTicketMainMenuSuccess(item, null), onClose: null);
        }
    }

    /// <summary>Says from which level on they are good for something.</summary>
    protected override void ShowLocked(SetupText text)
    {
        if (GamePrefs.TicketUnlocked)
            base.ShowLocked(text);
        else
            text.SetText(TextID.Text_Level, LevelUnlockFunctionTableAsset.Instance.UnlockAdventure);
    }
}
