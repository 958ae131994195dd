namespace Tesmer;

/// <summary>The seconds in which something comes, stays and goes.</summary>
public sealed record EnterPlayExitTime(float Enter = 1, float Play = 1, float Exit = 1);
