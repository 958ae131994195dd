namespace Tesmer.Server;

/// <summary>The two servers that take messages.</summary>
public enum Server
{
    /// <summary>Players, stars and rankings.</summary>
    Business = 0,

    /// <summary>Reports of what players do.</summary>
    Analytic = 1,
}
