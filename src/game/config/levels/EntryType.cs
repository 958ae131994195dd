namespace Tesmer;

/// <summary>What it costs to enter a level.</summary>
public enum EntryType
{
    None = 0,
    Life = 1,
    Ticket = 2,
    BrainOutTicket = 3,
}
