namespace Tesmer;

/// <summary>Kinds of levels in messages.</summary>
public enum LevelTypeProto
{
    Saga = 0,
    Rush = 1,
    Adventure = 2,
    BrainOut = 3,
    StarRace = 4,
}
