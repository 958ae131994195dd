/*
 * Invokes a callback on play and again on every update, whatever the time step, and reports itself
 * unfinished each time.
 */
namespace Tesmer.Actions;

/// <summary>Calls in every step until it is stopped.</summary>
public sealed class CallFuncLoop : ActionX
{
    private Callback _callback = null!;

    public static CallFuncLoop Create(Callback callback)
    {
        var created = new CallFuncLoop();
        created.Construct(callback);
        return created;
    }

    public void Construct(Callback callback)
    {
        Construct();
        _callback = callback;
    }

    protected override bool OnPlay()
    {
        _callback();
        return false;
    }

    protected override bool OnUpdate(float deltaTime) => OnPlay();

    protected override void OnStop(bool forceEnd)
    {
        // A forced stop makes one call more; a plain stop makes none.
        if (forceEnd)
            _callback();
    }
}
