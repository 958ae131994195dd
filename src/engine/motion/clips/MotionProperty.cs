namespace TootleTown.Engine;

/// <summary>What a track of a set or clip moves. The names are those of the files.</summary>
public enum MotionProperty
{
    LocalPositionX,
    LocalPositionY,
    LocalScaleX,
    LocalScaleY,
    EulerAnglesRawZ,
    Alpha,
    Active,
}
