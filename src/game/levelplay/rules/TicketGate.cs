using Brenvik;

namespace Tesmer;

/// <summary>Lets players into a level once more where that costs a ticket, and offers some to who has none.</summary>
/// <param name="rules">Of the level.</param>
/// <param name="ticket">What it costs, and how many of them.</param>
internal sealed class TicketGate(GameController rules, ItemType ticket, int price)
{
    private IPopup? _retry;

    public required Func<bool> HasTicket { get; init; }

    /// <summary>Whether its time is over: then nobody pays for another try, and the way leads home.</summary>
    public Func<bool> IsClosed { get; init; } = static () => false;

    /// <summary>Offers tickets; given what follows when they were bought, and when they weren't.</summary>
    public required Action<Callback, Callback> Sell { get; init; }

    /// <summary>Notes for reports what may lead the player to an offer of tickets: to begin anew, or to try a lost level again.</summary>
    public required Callback NoteRestart { get; init; }

    /// <inheritdoc cref="NoteRestart"/>
    public required Callback NoteRetry { get; init; }

    public void ShowCost(IPopup? popup) => rules.SetCostIcon(popup, UIFactory.GetSpriteItemRewards(ticket)!, price);

    /// <summary>Whether reports count another try as one also when its ticket was just bought.</summary>
    public bool CountsBoughtRetry { get; init; } = true;

    /// <summary>Lets the player in, or sells a ticket first.</summary>
    public void Enter(Callback enter, Callback refuse) => Enter(_ => enter(), refuse);

    /// <summary>Asks whether to begin the level anew.</summary>
    /// <param name="refused">The player has no ticket and buys none.</param>
    public void ConfirmRestart(Callback yes, Callback no, Callback refused)
    {
        ShowCost(PanelHelper.ShowConfirmRestart(TextID.Text_Content_Restart_Level_adventure, Restart, no, no));

        void Restart()
        {
            if (!HasTicket() || MainGame.Instance!.RestartsByCard)
                NoteRestart();
            EnterAnew(_ => yes(), refused);
        }
    }

    /// <summary>After a lost level.</summary>
    /// <param name="show">Opens the popup that offers another try.</param>
    /// <param name="price">The colour of what it costs, if not the popup's own.</param>
    public void OfferRetry(Func<Callback<bool>, IPopup?> show, ColorType price = ColorType.Non)
    {
        _retry = show(hasPack =>
        {
            if (!hasPack)
                NoteRetry();
            EnterAnew(MainGame.Instance!.Restart, Reopen);
        });
        ShowCost(_retry);
        if (price != ColorType.Non)
            _retry?.Object.Get<CostSign>()!.SetColor(price);
    }

    /// <param name="enter">Lets the player in; told whether reports count it as another try.</param>
    private void Enter(Callback<bool> enter, Callback refuse)
    {
        if (IsClosed())
            SendHome();
        else if (HasTicket())
            enter(true);
        else
            // Its time may have run out in the shop.
            Sell(() => Enter(_ => enter(CountsBoughtRetry), refuse), refuse);
    }

    /// <summary>Where the way leads over the level's card, that one asks for the ticket.</summary>
    private void EnterAnew(Callback<bool> enter, Callback refuse)
    {
        if (MainGame.Instance!.RestartsByCard)
            enter(HasTicket());
        else
            Enter(enter, refuse);
    }

    /// <summary>Tells the player why before the menu comes.</summary>
    private void SendHome()
    {
        PanelHelper.ShowPopupConfirm(TextID.Title_Notif_Rushready, TextID.Text_Adventure_Over, Leave, Leave);

        void Leave() => MainGame.Instance!.Leave(rules.OnRestart);
    }

    private void Reopen() => _retry?.OpenPopup(MainMenu.Load);
}
