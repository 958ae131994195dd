namespace Tesmer;

/// <summary>A move in a demonstration.</summary>
/// <param name="Delay">Seconds before the hand comes.</param>
public readonly record struct InfoStep(int Row, int Column, CarType Car, float Delay);
