/*
 * Supplies BasePopupRefill with the count, limit, timer and price of tickets, and adds a line
 * about their use. HasFree stays false here, so no film is offered.
 */
namespace Tesmer;

/// <summary>Sells a full set of tickets for the adventure.</summary>
public sealed class PopupRefillTickets : BasePopupRefill, IBuyTicketMainMenu
{
    protected override ItemType RefillItemType => ItemType.Ticket;

    protected override int CurrentItem => GamePrefs.Tickets;

    protected override int MaxItem => Configs.MaxTickets;

    protected override DateTime? FreeItemNextTime => GamePrefs.FreeTicketNextTime;

    protected override int OldPrice => Configs.OLD_PRICE_REFILL_TICKETS;

    protected override EventID Changed => EventID.TicketsChanged;

    protected override string NumberElement => "tickets left";

    /// <summary>
    /// The text is chosen at each opening, as the adventure may have been unlocked since the last
    /// one.
    /// </summary>
    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        if (GamePrefs.TicketUnlocked)
            View.SetText("use", TextID.Text_Ticket_Use);
        else
            View.SetText("use", TextID.Text_Ticket_Later, LevelUnlockFunctionTableAsset.Instance.UnlockAdventure);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // One price, whether one ticket is missing or all.
        Price = Configs.PRICE_REFILL_TICKETS;
    }
}
