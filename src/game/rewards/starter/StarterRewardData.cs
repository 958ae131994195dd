namespace Tesmer;

/// <summary>A gift for beginners.</summary>
/// <param name="NumberRequire">The stars that open it.</param>
public readonly record struct StarterRewardData(ItemType ItemType, int NumberRequire, int NumberReward);
