namespace TootleTown.Engine;

/// <summary>The phases of a frame in which a component can be called.</summary>
[Flags]
internal enum Phases
{
    None = 0,
    FixedStep = 1,
    Frame = 2,
    LateFrame = 4,
}
