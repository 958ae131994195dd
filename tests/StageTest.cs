namespace TootleTown.Tests;

/// <summary>Gives each test a fresh, strict stage: an error in any component fails the test.</summary>
public abstract class StageTest : IDisposable
{
    protected StageTest()
    {
        Stage.Open(seed: 1);
        Stage.Log.Strict = true;
    }

    public virtual void Dispose() => Stage.Close();
}
