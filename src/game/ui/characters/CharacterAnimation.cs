namespace Tesmer;

/// <summary>How one of the people of the town feels. Poses and clips have these names.</summary>
public enum CharacterAnimation
{
    Non = -1,
    Normal = 0,
    Happy = 1,
    Sad = 2,
    Win = 3,
}
