namespace Tesmer;

/// <summary>The same as the protocol has it.</summary>
public enum SceneType
{
    Unknown = -1,
    Saga = 0,
    MainGame = 1,
}
