namespace Tesmer;

/// <summary>How long idle players wait for help.</summary>
/// <param name="MaxLevel">The highest level of a player to whom this applies; negative for all.</param>
/// <param name="ArrowDelayTime">Seconds until an arrow shows; negative for never.</param>
/// <param name="HintDelayTime">Seconds after that until a move is shown; negative for never.</param>
public sealed record HintConfig(int MaxLevel, float ArrowDelayTime, float HintDelayTime);
