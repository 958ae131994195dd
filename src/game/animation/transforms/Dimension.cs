namespace Tesmer.Actions;

/// <summary>The one number of a place or size that an action changes.</summary>
public enum Dimension
{
    X = 0,
    Y = 1,
    Z = 2,
}
