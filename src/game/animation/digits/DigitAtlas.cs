namespace Tesmer;

/// <summary>Pictures of the ten digits.</summary>
/// <param name="Digits">The picture of each digit at its own number.</param>
/// <param name="CharacterSpacing">The gap between neighbours in units of the world; less than 0 lets them overlap.</param>
public sealed record DigitAtlas(Sprite[] Digits, float CharacterSpacing)
{
    public Sprite GetSprite(int digit) => Digits[digit];
}
