using Tesmer.Actions;

namespace Tesmer;

/// <summary>Praise for many cars in one turn: a truck brings it, stays a moment and drives on.</summary>
internal sealed class ComboBanner
{
    private const float Beyond = 3;
    private const float HurriedSpeed = 2;

    private readonly ActionBehaviour _flight;
    private Callback? _callback;

    private ComboBanner(int combo, Vector3 place, Callback callback)
    {
        _callback = callback;
        Stage.Sound.Play("_combos", combo);
        StageObject banner = EffectFactory.Instance.Combo.Create(Context.EffectParent)!;
        banner.Add<ComboTruck>().Load(combo);
        Bounds seen = Context.MainCamera!.WindowBounds;
        EnterPlayExitTime time = MainGameConfig.Instance.ComboTextTime;
        _flight = banner.PlayAction(Sequence.Create(
            Move.Create(banner, place with { X = seen.Left - Beyond }, place, time.Enter, Easers.BackOut),
            Delay.Create(time.Play),
            Sequence.Create(Move.Create(banner, place, place with { X = seen.Right + Beyond }, time.Exit, Easers.BackIn), () =>
            {
                banner.Destroy();
                GoOn();
            })));
    }

    /// <param name="combo">Which praise, from 0; less for none.</param>
    /// <param name="callback">The game goes on.</param>
    public static ComboBanner? Show(int combo, Vector3 place, Callback callback)
    {
        if (combo >= 0)
            return new ComboBanner(combo, place, callback);
        callback();
        return null;
    }

    /// <summary>The game goes on now, and the banner hurries away. Answers whether anybody still waited for it.</summary>
    public bool Skip()
    {
        if (_callback == null)
            return false;
        _flight.Speed = HurriedSpeed;
        GoOn();
        return true;
    }

    private void GoOn()
    {
        Callback? callback = _callback;
        _callback = null;
        callback?.Invoke();
    }
}
