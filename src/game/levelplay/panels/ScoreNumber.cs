/*
 * Builds a score as a row of outlined digits and lets it animate and remove itself. Both ways in
 * get their number from the same helper, then run movement and fading side by side in one action
 * that destroys the object when it finishes. Callers get the number back while it is still moving,
 * so a reference kept longer outlives the object.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Points that rise from where they were earned, and fade.</summary>
internal static class ScoreNumber
{
    /// <summary>How much of its cell a small number may fill: beside it there may be others.</summary>
    private const float SmallWidth = 1;

    private const float SmallDuration = 0.5f;
    private const float LargeDuration = 0.7f;
    private const float LargeRise = 2.2f;
    private const float FadeTime = 0.2f;
    private const float BonusDuration = 0.5f;
    private const float BonusFadeTime = 0.15f;

    /// <inheritdoc cref="IGame.AddScore"/>
    public static StageObject Show(Transform parent, int score, DoubleColor colors, Vector3 position, bool isSmall, int lift = 0)
    {
        StageObject number = Create(parent, score, colors);
        number.Get<SortingGroup>()!.SortingOrder += lift;
        // Start and rise are world distances, so they grow with the parent's scale.
        float cell = Configs.BoardCellSize * parent.Scale.X;
        (float scale, float duration, float rise) = isSmall ? (0.8f, SmallDuration, cell) : (1.1f, LargeDuration, LargeRise * parent.Scale.X);
        // Long numbers shrink to fit: digits that together span two cells get 1 / 2 = 0.5 instead
        // of 0.8, while short ones stay at 0.8.
        if (isSmall)
            scale = MathF.Min(scale, SmallWidth * Configs.BoardCellSize / number.Transform.Children.Sum(static digit => digit.Object.Get<DigitOutlineSprite>()!.Width));
        Vector3 start = isSmall ? position : position + new Vector3(0, cell / 2, 0);
        number.Transform.Position = start;
        // The pop-in ends at 0.15 s, before the shrinking starts at 75% of the duration, so the
        // two scalings never overlap. A small number fades from 0.375 to 0.575 s, slightly beyond
        // its 0.5 s rise.
        number.PlayAction(Parallel.Create(
            Move.Create(number, start, start + new Vector3(0, rise, 0), duration, Easers.CubeOut),
            Scale.Create(number, scale * 0.5f, scale, 0.15f, Easers.BackOut),
            Sequence.Create(0.75f * duration, Parallel.Create(
                Fade.Create(number, LerpFloatController.Create(1, 0, FadeTime), RendererType.SpriteRenderer),
                Scale.Create(number, scale, 0.75f * scale, FadeTime)))))
            .SetFinishType(FinishType.DestroyStageObject);
        return number;
    }

    /// <summary>Points that are earned on the panels leap up and are gone.</summary>
    public static StageObject ShowBonus(Transform parent, int score, DoubleColor colors, Vector3 start)
    {
        StageObject number = Create(parent, score, colors);
        number.Get<SortingGroup>()!.SortingLayer = SortingLayer.UI;
        Vector3 end = start + new Vector3(Stage.Random.Range(-0.3f, 0.3f), Stage.Random.Range(1.2f, 1.8f), 0);
        // The fade starts at 0.5 - 0.15 = 0.35 s and so ends together with the leap.
        number.PlayAction(Parallel.Create(
            Move.Create(number, start, end, BonusDuration, Easers.CubeOut),
            Sequence.Create(BonusDuration - BonusFadeTime, Fade.Create(number, LerpFloatController.Create(1, 0, BonusFadeTime), RendererType.SpriteRenderer))))
            .SetFinishType(FinishType.DestroyStageObject);
        return number;
    }

    private static StageObject Create(Transform parent, int score, DoubleColor colors)
    {
        EffectFactory factory = EffectFactory.Instance;
        StageObject number = AtlasSpriteCompositor.CreateDigitOutlineSprite(
            parent, score, factory.DigitOutlineSprite, factory.DigitAtlas, factory.OutlineAtlas, colors.Color1, colors.Color2);
        // Both callers fetch this group without a null check, to raise its order or change its
        // layer.
        number.Add<SortingGroup>(group => (group.SortingLayer, group.SortingOrder) = (SortingLayer.Effect, 1));
        return number;
    }
}
