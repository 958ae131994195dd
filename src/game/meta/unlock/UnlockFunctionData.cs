namespace Tesmer;

/// <summary>A feature that is announced when it opens.</summary>
/// <param name="Level">The saga level after which it opens.</param>
/// <param name="NumerReward">How many of it the player is given to begin with.</param>
/// <param name="TextDescriptionID">Blank for none.</param>
public readonly record struct UnlockFunctionData(
    UnlockFunctionType UnlockFunctionType,
    int Level,
    int NumerReward,
    TextID TextTitleID,
    TextID TextFunctionNameID,
    TextID TextDescriptionID);
