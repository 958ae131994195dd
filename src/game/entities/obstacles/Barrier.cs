/*
 * Draws a boom over the cells that ArmBarrier closes, and pulls it in on the first hit that
 * counts. ArmBarrier.Construct sets Length before it calls BuildArm, which fills the list of
 * pieces and lays them out with Slide(0). OnDamaged frees the cells at once and animates Slide
 * afterwards, so the picture trails behind the board.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>A boom. One hit opens it.</summary>
public sealed class Barrier : ArmBarrier
{
    private const float ShrinkSpeed = 15;
    private const float MinShrinkTime = 0.1f;
    private const float EndScale = 1.1f;
    private const float ZoomDuration = 0.1f;

    /// <summary>The first piece lies in the cell of the housing.</summary>
    private readonly List<StageObject> _pieces = [];

    public override EntityType Type => EntityType.Barrier;

    public override int Score => Configs.BarrierScore;

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        // An open barrier has Length 0 and ignores hits, which also keeps Slide from meeting an
        // empty list.
        if (Length == 0 || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        Stage.Sound.Play("Barrier");
        SpawnScore(0);
        // Taken before Shorten sets Length to 0. With 3 cells it is 3.5, where the last piece,
        // from 2.5 to 3.5, has just nothing left.
        float end = Length + 0.5f;
        float time = MathF.Max(Length * CellSize / ShrinkSpeed, MinShrinkTime);
        Shorten(Length);
        Object.PlayAction(Sequence.Create(
            Scale.Create(Object, 1, EndScale, ZoomDuration),
            CallFuncFloat.Create(LerpFloatController.Create(0, end, time), Slide),
            Scale.Create(Object, EndScale, 1, ZoomDuration)));
        return time + ZoomDuration;
    }

    protected override void BuildArm()
    {
        bool isDown = Direction == Direction.Down;
        AddPiece("fixtures/barrier-housing", isDown ? 0 : 2);
        if (Length == 0)
            return;
        string view = Direction.IsHorizontal() ? "horizontal" : isDown ? "down" : "up";
        string middle = Direction.IsHorizontal() ? "horizontal" : "vertical";
        for (int i = 0; i <= Length; i++)
            _pieces.Add(AddPiece($"fixtures/barrier-boom-{(i == 0 ? view + "-start" : i == Length ? view + "-end" : middle)}", 1));
        if (isDown)
            AddPiece("fixtures/barrier-hub", 3);
        Slide(0);
    }

    /// <summary>Pulls the boom into the housing.</summary>
    private void Slide(float cells)
    {
        // The next piece covers the first one until the last has passed.
        _pieces[0].SetActive(cells < _pieces.Count - 1);
        // At 1.2 cells, piece 1 reaches from 0 to 0.3 and piece 2 from 0.3 to 1.3.
        for (int i = 1; i < _pieces.Count; i++)
            Stretch(_pieces[i], MathF.Max(i - 0.5f - cells, 0), i + 0.5f - cells);
    }
}
