namespace Tesmer;

/// <summary>An animation that can be seen from a level on.</summary>
public readonly record struct LevelUnlockAnimId(int LevelUnlock, int AnimId);
