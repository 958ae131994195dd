using System.Diagnostics.CodeAnalysis;

namespace Tesmer;

/// <summary>So many of something: a reward, a price, a prize.</summary>
/// <remarks>Two are equal when they can be put together into one. The number never counts: don't compare amounts this way.</remarks>
public readonly struct ItemData(ItemType itemType, int number) : IEquatable<ItemData>
{
    /// <summary>Reads the cell of a table, "Coin|100".</summary>
    /// <exception cref="FormatException">There is no number.</exception>
    public ItemData(string rawData) : this(default, 0)
    {
        string[] parts = rawData.Split('|');
        if (parts.Length < 2 || !ExtensionMethods.TryParse(parts[1], out int count))
            throw new FormatException($"'{rawData}' is no item: write Coin|100");
        (ItemType, Number) = (parts[0].ToEnum<ItemType>(), count);
    }

    public ItemType ItemType { get; } = itemType;

    /// <summary>How many, or how long. What a negative number means depends on the type.</summary>
    public int Number { get; } = number;

    /// <summary>Reads the form of <see cref="Serialize"/>.</summary>
    public static ItemData Deserialize(string text)
    {
        KeyValueList values = KeyValueList.Deserialize(text);
        return new ItemData((ItemType)values.GetInt("a", 0), values.GetInt("b", 0));
    }

    /// <summary>The form in records, "[a:0,b:100]".</summary>
    public string Serialize() => $"[a:{((int)ItemType).ToText()},b:{Number.ToText()}]";

    /// <summary>The form in tables, "Coin|100".</summary>
    public string ToCSV() => ToCSV(Number);

    public string ToCSV(int count) => $"{ItemType}|{count.ToText()}";

    public bool Equals(ItemData other) => ItemType == other.ItemType && !ItemType.ExceptionItemType(includeUnlimitedLive: false);

    public override bool Equals([NotNullWhen(true)] object? other) => other is ItemData item && Equals(item);

    public override int GetHashCode() => (int)ItemType;

    public override string ToString() => ToCSV();
}
