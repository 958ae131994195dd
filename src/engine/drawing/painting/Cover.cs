namespace TootleTown.Engine;

/// <summary>How much of what lies below something is hidden by it.</summary>
internal enum Cover : byte
{
    /// <summary>Nothing is there.</summary>
    None,
    Partial,
    Full,
}
