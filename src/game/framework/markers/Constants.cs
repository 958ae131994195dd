namespace Tesmer;

/// <summary>Angles of things that can face four ways, and the length of a frame.</summary>
public static class Constants
{
    public const float RotateRight = 0;
    public const float RotateUp = 90;
    public const float RotateLeft = 180;
    public const float RotateDown = 270;

    /// <summary>Seconds; added to delays of the board, so that what ends in the same moment has ended.</summary>
    public const float FrameTime = 0.02f;
}
