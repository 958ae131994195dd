using System.Collections.Immutable;

namespace Tesmer;

public static class Enums
{
    /// <summary>The colours of cars, without "none".</summary>
    public static readonly ImmutableArray<EntityColor> EntityColors = [.. Enum.GetValues<EntityColor>().Where(static color => color != EntityColor.None)];

    public static readonly int EntityColorCount = EntityColors.Length;

    /// <summary>The special cars, without "none".</summary>
    public static readonly ImmutableArray<SpecialCarType> SpecialCarTypes = [.. Enum.GetValues<SpecialCarType>().Where(static car => car != SpecialCarType.None)];
}
