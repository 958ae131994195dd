using Tesmer.Actions;

namespace Tesmer;

/// <summary>Praise for many cars in one turn: it flies in, stays a moment and flies on.</summary>
internal static class ComboBanner
{
    private const float Beyond = 3;

    /// <param name="combo">Which praise, from 0; less for none.</param>
    public static void Show(int combo, Vector3 place, Callback callback)
    {
        if (combo < 0)
        {
            callback();
            return;
        }
        Stage.Sound.Play("_combos", combo);
        StageObject banner = EffectHelper.Create(EffectFactory.Instance.Combo)!;
        banner.SetSprite(Stage.Pictures.Get($"effects/combo-{(combo + 1).ToText()}"));
        Bounds view = Context.MainCamera!.Bounds;
        EnterPlayExitTime time = MainGameConfig.Instance.ComboTextTime;
        banner.PlayAction(Sequence.Create(
            Move.Create(banner, place with { X = view.Left - Beyond }, place, time.Enter, Easers.BackOut),
            Delay.Create(time.Play),
            Sequence.Create(Move.Create(banner, place, place with { X = view.Right + Beyond }, time.Exit, Easers.BackIn), () =>
            {
                banner.Destroy();
                callback();
            })));
    }
}
