namespace Tesmer;

/// <summary>Parts of the account's data that travel by themselves.</summary>
[Flags]
public enum GroupFlags
{
    None = 0,
    Common = 1,
    Progress = 2,
    Score = 4,
    All = 7,
}
