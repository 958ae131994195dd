namespace Tesmer;

/// <summary>A car that a kinder board of a level has in place of another one.</summary>
public sealed record VariantItemData(int Row, int Column, EntityColor Color, Direction Direction)
{
    /// <summary>Reads "2_3_1_4": the colour comes before the direction, other than in cells.</summary>
    public static VariantItemData Deserialize(string text)
    {
        List<int> numbers = LevelData.GetNumbers(text, 4);
        return new VariantItemData(numbers[0], numbers[1], numbers[2].IdToEntityColor(), numbers[3].IdToDirection());
    }

    public string Serialize() => JsonHelper.JoinItems([Row, Column, Color.ToId(), Direction.ToId()], LevelData.ParamSeparator);
}
