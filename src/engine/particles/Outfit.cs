namespace TootleTown.Engine;

/// <summary>The pictures and colours of one emitter, with all words looked up.</summary>
internal sealed class Outfit
{
    private readonly (Color[] From, Color[]? To)[] _tints;

    public Outfit(Emitter emitter, EffectTable table, EffectDress dress)
    {
        Sprites = [.. emitter.Pictures.Select(picture => Stage.Pictures.Get(table.PictureOf(picture, dress)))];
        _tints = [.. emitter.Tints.Select(tint => (table.ColorsOf(tint.From, dress), tint.To == null ? null : table.ColorsOf(tint.To, dress)))];
    }

    public Sprite[] Sprites { get; }

    /// <summary>The first and last colour of a particle.</summary>
    /// <param name="number">Its number among those of its emitter.</param>
    /// <param name="luck">Chooses among the colours of a word, alike for everything that belongs together.</param>
    /// <param name="instead">Takes the place of a colour that stays.</param>
    public (Color First, Color Last) Colors(int number, float luck, Color? instead)
    {
        if (_tints.Length == 0)
            return (Color.White, Color.White);
        (Color[] from, Color[]? to) = _tints[number % _tints.Length];
        Color first = from[(int)(luck * from.Length)];
        if (to == null)
            return (instead ?? first, instead ?? first);
        return (first, to[(int)(luck * to.Length)]);
    }
}
