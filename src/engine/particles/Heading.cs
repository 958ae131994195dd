namespace TootleTown.Engine;

/// <summary>Which way particles fly off.</summary>
internal enum Heading
{
    /// <summary>At an angle of their own.</summary>
    Angle,

    /// <summary>Away from the middle of their shape.</summary>
    Out,

    /// <summary>To the middle of their shape.</summary>
    In,
}
