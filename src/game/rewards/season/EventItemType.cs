namespace Tesmer;

/// <summary>What players collect in a season.</summary>
public enum EventItemType
{
    Pumpkin = 0,
    Turkey = 1,
    XmasTree = 2,
}
