namespace Tesmer;

public static class Enums
{
    /// <summary>The colours of cars, without "none".</summary>
    public static readonly int EntityColorCount = Helper.GetEnumCount<EntityColor>() - 1;
}
