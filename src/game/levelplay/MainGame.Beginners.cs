using Tesmer.Actions;

namespace Tesmer;

// Beginners who do what leads to nothing see what is wrong: a mark first, then how the goal is reached.
public sealed partial class MainGame
{
    private const float MarkStartScale = 0.2f;
    private const float MarkGrowTime = 0.4f;
    private const float MarkRiseTime = 1;
    private const float MarkFadeTime = 0.5f;

    /// <summary>How far the mark rises, in cells.</summary>
    private const int MarkRise = 2;

    private const float HintAfterMark = 0.5f;
    private const float HintAfterDemo = 0.1f;

    private WrongActionChecker? _wrongActionChecker;
    private StageObject? _wrongSprite;
    private Car? _deployedCar;

    /// <summary>After a demonstration between two moves the hint waits for the next car.</summary>
    private bool _owesHint;

    private void InitWrongActionChecker()
    {
        int maxLevel = MainGameConfig.Instance.CheckWrongActionMaxLevel;
        if (LevelType != LevelType.Saga || maxLevel >= 0 && Level > maxLevel)
            return;
        _wrongActionChecker = new WrongActionChecker(Board, OnWrongTouch);
        Board.Events.AddListener<List<Car>>(MainGameEventID.Matching, _ => _wrongActionChecker.Reset());
        Board.Events.AddListener<Car, CarRemovedType>(MainGameEventID.CarRemoved, (car, removedType) =>
        {
            if (car != _deployedCar || removedType != CarRemovedType.Exited)
                return;
            _deployedCar = null;
            _wrongActionChecker.OnDeployFreeCar();
        });
    }

    /// <summary>A turn is over that hasn't won: may be the player needs help before the next one.</summary>
    private void CheckWrongAction(Callback callback)
    {
        if (_wrongActionChecker == null)
        {
            callback();
            return;
        }
        if (_deployedCar.OrNone() is { } car && Board.CheckWrongMatching(car))
            _wrongActionChecker.OnWrongMatching();
        if (_wrongActionChecker.Check())
            ShowTutorialForWrongAction(callback);
        else
            callback();
    }

    /// <summary>Shows how the goal of the level is reached, and then a move.</summary>
    private void ShowTutorialForWrongAction(Callback? callback = null)
    {
        StopHint();
        Info.Play(TargetType, () => DelayCall(HintAfterDemo, () =>
        {
            _owesHint = true;
            if (callback != null)
                callback();
            else
                GiveOwedHint();
        }));
    }

    private void GiveOwedHint()
    {
        if (_owesHint)
            Hint();
        _owesHint = false;
    }

    private void OnWrongTouch(Cell cell)
    {
        Stage.Sound.Play("SwapWarning");
        if (_wrongActionChecker!.TouchedTooOften)
        {
            // Whoever has chosen a helper car is busy with that: it comes with the next wrong press.
            if (_selectedBooster == null && _wrongActionChecker.CheckTouches())
                ShowTutorialForWrongAction();
            return;
        }
        if (_wrongActionChecker.PressedCell is { } pressed)
        {
            pressed.BrowseEntitiesTopDown(static entity =>
            {
                if (entity.Touchable)
                    entity.OnTouched();
                return entity.Touchable;
            });
            cell = pressed;
        }
        if (_wrongSprite.OrNone() == null)
            ShowWrongMark(cell.Position);
        Board.PlayHighlightDeployers();
        DelayCall(HintAfterMark, () =>
        {
            if (!Info.Active)
                Hint();
        });
    }

    private void Hint()
    {
        if (Board.Interactable)
            _idleController!.ShowHint(null, isForceFlip: false, repeat: 1);
    }

    private void ShowWrongMark(Vector3 place)
    {
        _wrongSprite = TutorialFactory.Instance.WrongActionBlueprint.Create(Board.Transform);
        _wrongSprite.Transform.Position = place;
        Renderer picture = _wrongSprite.Get<SpriteRenderer>()!;
        _wrongSprite.PlayAction(Parallel.Create(
            Move1D.CreateMoveY(_wrongSprite, LerpFloatController.Create(place.Y, place.Y + MarkRise * Board.CellSize, MarkRiseTime, Easers.SineOut)),
            Parallel.Create(
                Scale.Create(_wrongSprite, MarkStartScale, 1, MarkGrowTime, Easers.BackOut),
                Sequence.Create(Delay.Create(MarkRiseTime - MarkFadeTime), Fade.Create(picture, 1, 0, MarkFadeTime))))).SetFinishType(FinishType.DestroyStageObject);
    }
}
