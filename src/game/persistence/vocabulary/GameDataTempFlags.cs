namespace Tesmer;

/// <summary>What was done to the player's record once, as bits in it.</summary>
public enum GameDataTempFlags
{
    /// <summary>Of an older version, which forgot some values.</summary>
    _CopiedData = 0,

    CopiedData2 = 1,
}
