namespace Tesmer;

/// <summary>Pauses between repetitions that grow shorter and shorter.</summary>
/// <param name="Delay">The first pause, in seconds.</param>
/// <param name="Factor">Makes the next pause out of each.</param>
/// <param name="Min">No pause is shorter.</param>
public sealed record DelayLoopData(float Delay, float Factor, float Min);
