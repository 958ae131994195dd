using Tesmer.Tutorials;

namespace Tesmer;

/// <summary>
/// Introduces a special car: the player taps its card, then the launch pad from which it drives, free of charge. Moves before and
/// after that are those of any lesson.
/// </summary>
public sealed class TutorialBooster(SpecialCarType specialCarType, TutorialParams lesson) : Tutorial
{
    /// <summary>How far from the middle of the card a tap counts, in the world.</summary>
    private const float TouchRadius = 1.2f;

    private const float HandTurn = 120;
    private const float HandWidth = 1.6f;

    private BoosterButton? _booster;
    private StageObject? _hand;
    private bool _isTouchBoosterEnabled;
    private bool _isTouchArrowEnabled;

    public override Vector3? Asked =>
        _booster == null ? base.Asked : _isTouchBoosterEnabled ? _booster.Transform.Position : _isTouchArrowEnabled ? Pad?.Position : null;

    public override void OnStartMove(Callback callback)
    {
        if (_booster != null)
            callback();
        else
            base.OnStartMove(callback);
    }

    public override void OnTouchPressed(Vector2 position)
    {
        if (!_isTouchBoosterEnabled || Vector2.Distance(position, Flat(_booster!.Transform.Position)) > TouchRadius)
            return;
        _isTouchBoosterEnabled = false;
        _hand?.Destroy();
        Game.SetTutorialBooster(_booster);
        TutorialHelper.HidePopup(ShowLane);
    }

    public override bool OnCellPressed(int row, int column) => _booster == null ? base.OnCellPressed(row, column) : Pad != null && (!_isTouchArrowEnabled || base.OnCellPressed(row, column));

    public override bool OnCellReleased(int row, int column)
    {
        if (_booster == null)
            return base.OnCellReleased(row, column);
        if (Pad is not { } pad)
            return false;
        pad.GetDeployer()!.OnReleased();
        if (!_isTouchArrowEnabled || !pad.IsAt(row, column))
            return true;
        _isTouchArrowEnabled = false;
        _booster.SetShowContainer(true);
        _booster = null;
        Game.Deploy(row, column, isTutorialBooster: true);
        return true;
    }

    /// <summary>The move in which the special car is sent. The car in the player's hand stays there.</summary>
    internal void DeploySpecialCar(DeployCar action) => AddStep(new Step
    {
        CarType = specialCarType.ToCarType(),
        Pad = new Point(action.Row, action.Column),
        HighlightCells = action.HighlightCells,
        ShowCarFinishedHandler = ShowBooster,
    });

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    /// <summary>Shows the card and waits for a tap on it.</summary>
    private void ShowBooster(Callback callback)
    {
        if (Pad == null || Game.GetBoosterButton(specialCarType) is not { } booster)
        {
            CurrentStep!.SkipTutorial = true;
            callback();
            return;
        }
        _booster = booster;
        booster.SetShowContainer(false);
        TutorialHelper.ShowOverlay(booster.Object.Rect, () => TutorialHelper.ShowPopup(
            TextManager.GetText(TextID.Tutorial_TapBooster_Format, Name), lesson.PopupPosition, raycastTarget: false, showDone: () =>
            {
                Vector3 place = booster.Transform.Position;
                _hand = Game.Effects.Create(TutorialFactory.Instance.HandBlueprint, place)!;
                // At the edge of the view it comes from the other side.
                bool isAtEdge = place.X > Context.MainCamera!.Bounds.Right - HandWidth;
                _hand.Transform.SetFlipX(isAtEdge);
                _hand.Transform.LocalRotation = isAtEdge ? -HandTurn : HandTurn;
                _hand.Get<Animator>()!.Play("TouchHintLoop");
                _isTouchBoosterEnabled = true;
                callback();
            }));
    }

    /// <summary>Shows where the car will drive and waits for the launch pad.</summary>
    private void ShowLane()
    {
        Cell pad = Pad!;
        Direction way = pad.GetDeployDirection();
        // A police car clears its whole way.
        Cell end = specialCarType == SpecialCarType.PoliceCar ? Board.GetLastCell(pad, way) : Board.GetEndCell(pad, way, SpecialCarType.None);
        TutorialHelper.ShowOverlay(pad, end, way, () =>
        {
            Game.Highlights.HighlightCells(CurrentStep!.HighlightCells);
            TutorialHelper.ShowPopup(TextManager.GetText(Description, Name), lesson.PopupPosition2, raycastTarget: false, showDone: () =>
            {
                _isTouchArrowEnabled = true;
                Game.TutorialBoosterHint(_booster!, pad, end);
            });
        });
    }

    private TextID Name => _booster!.Offer.ItemName;

    private TextID Description => specialCarType switch
    {
        // Whoever has made a rainbow bus in the second level knows it already.
        SpecialCarType.Joker when LevelData.LoadSaga(2) is { Tutorial: var known } && TutorialParams.Deserialize(known).TutorialType == TutorialType.MergeRainbowBus =>
            TextID.Tutorial_UseBooster_Format,
        SpecialCarType.Joker => TextID.Tutorial_UnlockRainbowBus,
        SpecialCarType.Clown => TextID.Tutorial_UnlockTowTruck,
        _ => TextID.Tutorial_UnlockPoliceCar,
    };
}
