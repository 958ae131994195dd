namespace Brenvik;

/// <summary>Where a tip bubble stands.</summary>
public enum ViewRewardLocation
{
    Non = -1,
    Left = 0,
    Right = 1,
    Center = 2,
}
