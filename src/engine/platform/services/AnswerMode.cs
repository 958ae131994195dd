namespace TootleTown.Engine;

/// <summary>How the stand-in of a service answers.</summary>
public enum AnswerMode
{
    /// <summary>It does what it is asked for.</summary>
    Yes,

    /// <summary>It refuses, or fails.</summary>
    No,

    /// <summary>It does what it is asked for, after <see cref="Services.LateSeconds"/>.</summary>
    Late,

    Never,
}
