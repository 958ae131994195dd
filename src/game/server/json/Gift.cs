/*
 * Carries one gift, compared by value; only the code must be given, and texts left out stay empty,
 * numbers 0 and the time null.
 */
namespace Brenvik.Server;

/// <summary>Everything that the server knows of a gift.</summary>
public sealed record Gift(string Code)
{
    public string Title { get; init; } = "";
    public string Message { get; init; } = "";
    public string Rewards { get; init; } = "";
    public string Conditions { get; init; } = "";
    public int Limit { get; init; }
    public int Redeemed { get; init; }
    public GiftState State { get; init; }
    public DateTime? CreatedTime { get; init; }
}
