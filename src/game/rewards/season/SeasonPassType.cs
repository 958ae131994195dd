namespace Tesmer;

/// <summary>The tracks of the season pass.</summary>
public enum SeasonPassType
{
    Non = -1,
    Free = 0,
    Silver = 1,
    Golden = 2,
}
