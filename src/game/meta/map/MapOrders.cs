namespace Tesmer;

/// <summary>What lies over what on the map, from the ground up. The parts of a thing take the orders behind its first.</summary>
internal static class MapOrders
{
    public const int Ground = -1000;
    public const int Life = -900;
    public const int Level = 0;

    /// <summary>Clouds take as many orders as two areas are high: the lower ones lie over the upper ones.</summary>
    public const int Clouds = 100;

    public const int Gate = 1000;
    public const int UnlockCloud = 1100;
    public const int OtherAvatars = 1200;
    public const int Avatar = 1300;
    public const int Blur = 1400;
}
