namespace Tesmer;

/// <summary>Has a picture for each of some ids.</summary>
/// <typeparam name="T">The enumeration of the ids.</typeparam>
public interface IGetSprite<T> where T : struct, Enum
{
    /// <summary>Whether its pictures are there.</summary>
    bool HasInstance { get; }

    Sprite? GetSprite(T id);
}
