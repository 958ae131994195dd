namespace Tesmer;

/// <summary>What an object's animations change by themselves.</summary>
[Flags]
public enum FlagType
{
    RGBChangedByAnimation = 1,
    AlphaChangedByAnimation = 2,
}
