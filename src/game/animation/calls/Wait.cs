namespace Tesmer.Actions;

/// <summary>Waits until somebody stops it; a sequence then goes on with its next step.</summary>
public sealed class Wait : ActionX
{
    public override float Duration => _isFinished ? 0 : -1;

    public static Wait Create()
    {
        var wait = new Wait();
        wait.Construct();
        return wait;
    }

    protected override bool OnPlay() => false;

    protected override bool OnUpdate(float deltaTime) => false;
}
