namespace TootleTown.Tests.Game;

/// <summary>A fresh stage for tests of the game.</summary>
public abstract class GameTest : StageTest
{
    /// <summary>Lets frames pass, each an eighth of a second: such times add up without rounding.</summary>
    protected static void Pass(int frames)
    {
        for (int i = 0; i < frames; i++)
            Stage.Step(0.125f);
    }
}
