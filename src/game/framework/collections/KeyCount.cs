namespace Tesmer;

/// <summary>How often something was there.</summary>
public readonly record struct KeyCount<T>(T Key, int Count);
