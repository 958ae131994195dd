namespace Tesmer;

// An adventure costs a ticket.
public static partial class GamePrefs
{
    private static readonly Supply _tickets = new()
    {
        Free = () => Data.FreeTickets,
        Extra = () => Data.ExtraTickets,
        NextTime = () => Data.FreeTicketNextTime,
        Unlocked = () => TicketUnlocked,
        Max = () => Configs.MaxTickets,
        Total = () => TotalTickets,
        Period = Configs.FreeTicketSeconds,
        Changed = EventID.TicketsChanged,
    };

    public static int Tickets
    {
        get
        {
            UpdateFreeTickets();
            return TotalTickets;
        }
    }

    /// <summary>The tickets without those that have come back since somebody last looked.</summary>
    public static int TotalTickets => Get(Data.FreeTickets) + ExtraTickets;

    public static int FreeTickets
    {
        get
        {
            UpdateFreeTickets();
            return Get(Data.FreeTickets);
        }
        set
        {
            Set(Data.FreeTickets, value);
            UpdateFreeTickets();
        }
    }

    public static int ExtraTickets
    {
        get => Math.Max(Get(Data.ExtraTickets), 0);
        set
        {
            Set(Data.ExtraTickets, value);
            UpdateFreeTickets();
        }
    }

    public static bool HasTicket => Tickets > 0;

    /// <summary>When the next free ticket comes; none while there are enough.</summary>
    public static DateTime? FreeTicketNextTime { get => Get(Data.FreeTicketNextTime); set => Set(Data.FreeTicketNextTime, value); }

    /// <summary>No video brings tickets.</summary>
    public static bool FreeTicketVideoEnabled => false;

    public static void UpdateFreeTickets() => _tickets.Update();

    public static void AddFreeTickets(int tickets, bool broadcast = false)
    {
        UpdateFreeTickets();
        _tickets.Add(Data.FreeTickets, tickets, broadcast);
    }

    /// <summary>They are added to what the player sees: fewer than none count as none.</summary>
    public static void AddExtraTickets(int tickets, bool broadcast = false) =>
        _tickets.Add(Data.ExtraTickets, ExtraTickets - Get(Data.ExtraTickets) + tickets, broadcast);

    /// <summary>Takes a ticket for an adventure.</summary>
    public static void RemoveTicket() => _tickets.Remove();

    /// <summary>Gives the ticket back that was last taken.</summary>
    public static void RefundTicket() => _tickets.Refund();
}
