namespace TootleTown.Engine;

/// <summary>Shows what is below its object only inside its rectangle.</summary>
public sealed class ClipRect : Component
{
    /// <summary>Rounds the corners.</summary>
    public float Radius { get; set; }

    /// <summary>Lets what it shows be seen beside the view, too.</summary>
    public bool CrossesWindow { get; set; }
}
