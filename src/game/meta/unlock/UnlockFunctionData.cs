namespace Tesmer;

/// <summary>A feature that is announced when it opens.</summary>
/// <param name="Level">The saga level after which it opens, as the table says.</param>
/// <param name="NumerReward">How many of it the player is given to begin with.</param>
/// <param name="TextDescriptionID">Blank for none.</param>
public readonly record struct UnlockFunctionData(
    UnlockFunctionType UnlockFunctionType,
    int Level,
    int NumerReward,
    TextID TextTitleID,
    TextID TextFunctionNameID,
    TextID TextDescriptionID)
{
    private readonly int _level = Level;

    /// <summary>The saga level after which it opens. For some the service says it.</summary>
    public int Level => UnlockFunctionType switch
    {
        UnlockFunctionType.BrainOut => RemoteConfig.BrainOutUnlockLevel,
        UnlockFunctionType.PremiumReward => RemoteConfig.LevelUnlockPremiumReward,
        _ => _level,
    };
}
