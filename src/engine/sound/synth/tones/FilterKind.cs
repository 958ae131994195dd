namespace TootleTown.Engine.Synthesis;

/// <summary>What a filter keeps.</summary>
internal enum FilterKind
{
    Low,
    Band,
    High,
}
