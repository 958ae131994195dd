/*
 * Draws a barrier arm as one part for each cell, with a post at its end and a head that carries a
 * number and a lamp. BuildArm makes the pieces and must run before a hit arrives, since OnDamaged
 * and its callbacks use them. A hit shortens Length at once, while Fold moves the picture after it
 * over time and OnFolded then brings the number, lamp and score up to date.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Folds together by a cell with each group that leaves beside its head; a special car folds all of it. The head counts what is left.</summary>
public sealed class FoldingBarrier : ArmBarrier
{
    private const float ZoomDuration = 0.5f;

    private static readonly FloatDiagram _zoomDiagram = new(0, 1, 0.5f, 2, 1, 1);

    /// <summary>
    /// One for each cell of the starting length. Folding squeezes them but does not take them out
    /// of the list.
    /// </summary>
    private readonly List<StageObject> _parts = [];
    private StageObject _end = null!;
    private StageObject _number = null!;
    private StageObject _lamp = null!;
    private ActionBehaviour? _damagedAction;

    public override EntityType Type => EntityType.FoldingBarrier;

    public override int Score => MainGameConfig.Instance.FoldingBarrierScore;

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (Length == 0 || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        Stage.Sound.Play("Barrier");
        // Saved before Shorten, so that the fold can run from the old length to the new one.
        int length = Length;
        int folded = damageType == DamageType.MatchingAdjacent ? 1 : length;
        Shorten(folded);
        float time = MainGameConfig.Instance.FoldingBarrierReducingTime.GetDuration(folded);
        Object.PlayAction(Sequence.Create(
            CallFuncFloat.Create(LerpFloatController.Create(length, Length, time), Fold),
            CallFunc.Create(OnFolded)));
        Replay(ref _damagedAction, Object, AnimationConfig.Instance.BarrierDamaged);
        // Covers the fold and the pulse that OnFolded starts after it.
        return time + ZoomDuration;
    }

    protected override void BuildArm()
    {
        string view = Direction.IsHorizontal() ? "horizontal" : "vertical";
        for (int i = 0; i < Length; i++)
            _parts.Add(AddPiece($"fixtures/folding-barrier-part-{view}", 1));
        // Pointing up, the post gets a lower number than the parts' 1; otherwise a higher one.
        _end = AddPiece("fixtures/folding-barrier-end", Direction == Direction.Up ? 0 : 2);
        AddPiece("fixtures/folding-barrier-head", 3).Get<SpriteRenderer>()!.FlipX = false;
        _lamp = AddPiece("fixtures/folding-barrier-lamp", 4);
        _number = AddPiece("fixtures/folding-barrier-tick", 5);
        _number.Get<SpriteRenderer>()!.FlipX = false;
        Fold(Length);
        ShowLength();
    }

    private void OnFolded()
    {
        // Called only now, so the old number stays up while the arm is still moving.
        ShowLength();
        Pulse(_number);
        if (Length > 0)
            return;
        SpawnScore(0);
        Pulse(_lamp);

        static void Pulse(StageObject part) => part.PlayAction(Scale.Create(part, _zoomDiagram, ZoomDuration));
    }

    private void ShowLength()
    {
        // Lengths above 9 show the digit 9, so 12 looks like 9; at 0 the tick replaces the digit.
        _number.Get<SpriteRenderer>()!.Sprite =
            Stage.Pictures.Get(Length == 0 ? "fixtures/folding-barrier-tick" : $"fixtures/folding-barrier-digit-{Math.Min(Length, 9).ToText()}");
        _lamp.Get<SpriteRenderer>()!.Sprite = Stage.Pictures.Get(Length == 0 ? "fixtures/folding-barrier-lamp-done" : "fixtures/folding-barrier-lamp");
    }

    /// <summary>The outermost part is squeezed, and the post at its end goes along.</summary>
    /// <param name="length">In cells.</param>
    private void Fold(float length)
    {
        // Where the parts and the post are drawn, in cells towards the end and beside the line.
        (float part, Vector3 end) = Direction switch
        {
            Direction.Down => (-0.3f, new Vector3(-0.09f, -0.06f, 0)),
            Direction.Up => (-0.16f, new Vector3(-0.09f, 0.22f, 0)),
            Direction.Left => (-0.14f, new Vector3(-0.41f, 0, 0)),
            _ => (-0.14f, new Vector3(0.41f, 0, 0)),
        };
        // With length 2.4 and direction Right, part 2 runs from 2.36 to 2.76 instead of 3.36. A
        // part wholly past the length gets an end that is not beyond its start.
        for (int i = 0; i < _parts.Count; i++)
            Stretch(_parts[i], i + 0.5f + part, MathF.Min(i + 1, length) + 0.5f + part);
        _end.SetActive(length > 0);
        _end.Transform.LocalPosition = Direction.GetDeltaPosition(length * CellSize) + end;
    }
}
