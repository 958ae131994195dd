namespace TootleTown.Engine;

/// <summary>
/// Quick random numbers for one effect. Each effect begins its own row with a single number of the stage's: how many
/// particles it makes, which depends on the length of the frames, never changes the game's own luck.
/// </summary>
internal struct Dice(int seed)
{
    private uint _state = (uint)seed * 2654435761 | 1;

    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) * (1f / (1 << 24));
    }

    public float Draw(Lot lot) => lot.From == lot.To ? lot.From : lot.At(Next());
}
