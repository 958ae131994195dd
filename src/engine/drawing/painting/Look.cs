namespace TootleTown.Engine;

/// <summary>How pixels come onto the screen.</summary>
public enum Look
{
    /// <summary>The picture times its colour, laid over what is there.</summary>
    Plain,

    /// <summary>The same without its colours: what can't be used.</summary>
    Grey,

    /// <summary>Added to what is there: light.</summary>
    Glow,
}
