/*
 * Ties a replaceable callback to the engine's frame hooks: each nested component overrides one
 * hook and leads it to OnUpdate, which calls what Callback holds at that moment.
 */
namespace Tesmer;

/// <summary>Calls back in one phase of the frame.</summary>
public abstract class UpdateBehaviour : Component
{
    /// <summary>
    /// Never null, so OnUpdate needs no check; the property turns null into the default and back.
    /// </summary>
    private Callback _callback = Statics.DefaultCallback;

    /// <summary>What is called; none when nothing is.</summary>
    public Callback? Callback
    {
        get => _callback == Statics.DefaultCallback ? null : _callback;
        set => _callback = value ?? Statics.DefaultCallback;
    }

    public void OnUpdate() => _callback();

    public sealed class TickCallback : UpdateBehaviour
    {
        protected override void OnFrame() => OnUpdate();
    }

    public sealed class FixedTickCallback : UpdateBehaviour
    {
        protected override void OnFixedStep() => OnUpdate();
    }

    public sealed class LateFixedTickCallback : UpdateBehaviour
    {
        protected override void OnFirstFrame() => StartRoutine(CallOnce());

        private IEnumerator<Wait?> CallOnce()
        {
            // The routine ends after this one wait, so a callback set before then is still the one
            // called.
            yield return Statics.WaitForFixedStep;
            OnUpdate();
        }
    }

    public sealed class LateTickCallback : UpdateBehaviour
    {
        protected override void OnLateFrame() => OnUpdate();
    }
}
