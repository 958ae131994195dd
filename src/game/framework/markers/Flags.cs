namespace Tesmer;

/// <summary>Tells those who colour an object what they have to leave to its animations.</summary>
public sealed class Flags : Component
{
    public FlagType FlagType { get; set; }

    public bool RGBChangedByAnimation => FlagType.HasFlag(FlagType.RGBChangedByAnimation);

    public bool AlphaChangedByAnimation => FlagType.HasFlag(FlagType.AlphaChangedByAnimation);
}
