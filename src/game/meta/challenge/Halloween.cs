namespace Tesmer;

/// <summary>The island of the adventure for a season: its levels cost tickets, but none can be bought on it. No run leads there yet.</summary>
public sealed class Halloween : Adventure
{
    protected override void ShowPopupRefill()
    {
    }
}
