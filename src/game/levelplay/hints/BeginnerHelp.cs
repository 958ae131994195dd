using Tesmer.Actions;

namespace Tesmer;

/// <summary>Beginners who do what leads to nothing see what is wrong: a mark first, then how the goal is reached.</summary>
internal sealed class BeginnerHelp
{
    private const float MarkStartScale = 0.2f;
    private const float MarkGrowTime = 0.4f;
    private const float MarkRiseTime = 1;
    private const float MarkFadeTime = 0.5f;

    /// <summary>How far the mark rises, in cells.</summary>
    private const int MarkRise = 2;

    private const float HintAfterMark = 0.5f;
    private const float HintAfterDemo = 0.1f;

    private readonly MainGame _game;
    private StageObject? _mark;
    private Car? _sentCar;

    /// <summary>After a demonstration between two moves the hint waits for the next car.</summary>
    private bool _owesHint;

    public BeginnerHelp(MainGame game)
    {
        _game = game;
        Checker = new WrongActionChecker(game.Board, OnWrongTouch);
        game.Board.Events.AddListener<List<Car>>(MainGameEventID.Matching, _ => Checker.Reset());
        game.Board.Events.AddListener<Car, CarRemovedType>(MainGameEventID.CarRemoved, (car, removedType) =>
        {
            if (car != _sentCar || removedType != CarRemovedType.Exited)
                return;
            _sentCar = null;
            Checker.OnDeployFreeCar();
        });
    }

    /// <summary>Hears of every press on the board.</summary>
    public WrongActionChecker Checker { get; }

    public void OnCarSent(Car? car) => _sentCar = car;

    /// <summary>A turn is over that hasn't won: may be the player needs help before the next one.</summary>
    public void Check(Callback callback)
    {
        if (_sentCar.OrNone() is { } car && _game.Board.CheckWrongMatching(car))
            Checker.OnWrongMatching();
        if (Checker.Check())
            Demonstrate(callback);
        else
            callback();
    }

    public void GiveOwedHint()
    {
        if (_owesHint)
            Hint();
        _owesHint = false;
    }

    /// <summary>Shows how the goal of the level is reached, and then a move.</summary>
    private void Demonstrate(Callback? callback = null)
    {
        _game.StopHint();
        Info.Play(_game.TargetType, () => _game.DelayCall(HintAfterDemo, () =>
        {
            _owesHint = true;
            if (callback != null)
                callback();
            else
                GiveOwedHint();
        }));
    }

    private void OnWrongTouch(Cell cell)
    {
        Stage.Sound.Play("SwapWarning");
        if (Checker.TouchedTooOften)
        {
            // Whoever has chosen a helper car is busy with that: it comes with the next wrong press.
            if (!_game.HasChosenBooster && Checker.CheckTouches())
                Demonstrate();
            return;
        }
        if (Checker.PressedCell is { } pressed)
        {
            pressed.BrowseEntitiesTopDown(static entity =>
            {
                if (entity.Touchable)
                    entity.OnTouched();
                return entity.Touchable;
            });
            cell = pressed;
        }
        if (_mark.OrNone() == null)
            ShowMark(cell.Position);
        _game.Board.PlayHighlightDeployers();
        _game.DelayCall(HintAfterMark, () =>
        {
            if (!Info.Active)
                Hint();
        });
    }

    private void Hint()
    {
        if (_game.Board.Interactable)
            _game.ForceHint(null, isForceFlip: false, repeat: 1);
    }

    private void ShowMark(Vector3 place)
    {
        _mark = TutorialFactory.Instance.WrongActionBlueprint.Create(_game.Board.Transform);
        _mark.Transform.Position = place;
        Renderer picture = _mark.Get<SpriteRenderer>()!;
        _mark.PlayAction(Parallel.Create(
            Move1D.CreateMoveY(_mark, LerpFloatController.Create(place.Y, place.Y + MarkRise * _game.Board.CellSize, MarkRiseTime, Easers.SineOut)),
            Parallel.Create(
                Scale.Create(_mark, MarkStartScale, 1, MarkGrowTime, Easers.BackOut),
                Sequence.Create(Delay.Create(MarkRiseTime - MarkFadeTime), Fade.Create(picture, 1, 0, MarkFadeTime))))).SetFinishType(FinishType.DestroyStageObject);
    }
}
