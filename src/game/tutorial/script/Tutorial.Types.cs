/*
 * Builds the lessons that need more than plain moves, one factory for each kind that Create picks.
 * A factory hands CreateTutorial delegates that run at once, while the lesson's actions are read,
 * and queue steps; the handlers they hang on those steps run later, during play. Closing steps are
 * queued after CreateTutorial has returned, which puts them behind all moves. The Show methods are
 * such handlers and must call back, or the turn stops.
 */
using Tesmer.Actions;
using Tesmer.Tutorials;

namespace Tesmer;

// What the lessons of the first levels show and say, beyond the moves in their texts.
public partial class Tutorial
{
    /// <summary>
    /// A pulse runs from scale 1 to this, so a thing grows by a tenth.
    /// </summary>
    private const float PulseScale = 1.1f;
    private const float PulseSpeed = 0.35f;

    private static Tutorial CreateTutorialCollectBox(TutorialParams lesson)
    {
        // DeployWithText answers false, so only the first forced move gets the text and later ones
        // become plain steps.
        Tutorial tutorial = CreateTutorial(
            lesson,
            (tutorial, move) => tutorial.DeployWithText(move, TextID.TutorialD_Match3Cars, lesson.PopupPosition),
            static (tutorial, move) =>
            {
                Step step = tutorial.HintCar(move);
                step.NewMoveHandler = HighlightMoves;
                // HintCar has put its own handler here, which frees the player and shows the hint.
                // It is saved first because the new lambda replaces it; reading the property
                // inside the lambda would make it call itself for ever.
                Action<Callback> showMove = step.ShowCarFinishedHandler!;
                step.ShowCarFinishedHandler = callback => ShowYellowCarArrived(highlightMoves: false, () => showMove(callback));
            });
        // While this step waits in the queue, the hint's handler sets SkipTutorial instead of
        // finishing, and the next move then starts this one.
        tutorial.LastStep2(callback =>
            HighlightTargetAndObjects(TextManager.GetText(TextID.TutorialD_CollectRemainingBoxes), lesson.PopupPosition2, EntityType.Box, callback));
        return tutorial;
    }

    private static Tutorial CreateTutorialMergeRainbowBus(TutorialParams lesson)
    {
        // Counts forced moves while the lesson is read. With three of them, the first gets the
        // merge text, the second the rainbow bus text, and the third is a plain step.
        bool isMerged = false;
        return CreateTutorial(lesson, (tutorial, move) =>
        {
            // The car type is set here, so the step is for the rainbow bus whatever car the
            // lesson's text names.
            if (isMerged)
                return tutorial.DeployWithText(
                    move with { CarType = CarType.Joker }, TextID.Tutorial_UnlockRainbowBus, lesson.PopupPosition2, TextID.Joker_Name);
            isMerged = true;
            tutorial.DeployWithText(move, TextID.Tutorial_Merge4Cars_Format, lesson.PopupPosition, TextID.Joker_Name);
            // The false from DeployWithText is dropped on purpose: true keeps this delegate for
            // the second forced move.
            return true;
        });
    }

    private static Tutorial CreateTutorialMatchCarVertical(TutorialParams lesson) =>
        CreateTutorial(lesson, (tutorial, move) => tutorial.DeployWithText(move, TextID.Tutorial_Match3CarsVertical, lesson.PopupPosition));

    private static Tutorial CreateTutorialHelpAmbulance(TutorialParams lesson)
    {
        // Set while CreateTutorial reads the actions, so its value is final once that returns.
        // With a shown move the ambulances are lit before that car comes; without one they get a
        // closing step.
        bool isShown = false;
        Tutorial tutorial = CreateTutorial(
            lesson,
            (tutorial, move) => tutorial.DeployWithText(move, TextID.Tutorial_HelpAmbulance, lesson.PopupPosition),
            (tutorial, move) =>
            {
                isShown = true;
                tutorial.HintCar(move).NewMoveHandler = ShowAmbulances;
            });
        if (!isShown)
            tutorial.LastStep2(ShowAmbulances);
        return tutorial;

        void ShowAmbulances(Callback callback) =>
            HighlightTargetAndObjects(GetColoured(TextID.Tutorial_HelpRemainingAmbulances), lesson.PopupPosition2, EntityType.Ambulance, callback);
    }

    private static Tutorial CreateTutorialIntroFlowerBed(TutorialParams lesson) => CreateTutorial(lesson, static (tutorial, move) =>
    {
        // ShowMove waits for this handler before it lights the lane, hence the callback straight
        // after the highlight.
        tutorial.DeployCar(move).StartMoveHandler = static callback =>
        {
            Game.Highlights.HighlightFlowerBeds();
            callback();
        };
        return false;
    });

    private static Tutorial CreateTutorialIntroGarage(TutorialParams lesson)
    {
        Tutorial tutorial = CreateTutorial(lesson, (tutorial, move) =>
        {
            tutorial.DeployCar(move).ShowCarFinishedHandler = callback => ShowGarage(lesson.PopupPosition, callback);
            return false;
        });
        tutorial.LastStep(callback =>
        {
            // By now LastStep has finished the lesson, so with any other car in hand calling back
            // is enough. The check also guards ShowGarageCar, which takes the garage as present.
            if (Game.Cars.InHand is { IsSpecialCar: true, SourceType: MoveCarSourceType.Garage })
                ShowGarageCar(lesson.PopupPosition2, callback);
            else
                callback();
        });
        return tutorial;
    }

    private static Tutorial CreateTutorialSpecialCar(TutorialParams lesson, SpecialCarType specialCarType)
    {
        var tutorial = new TutorialBooster(specialCarType, lesson);
        // The delegate uses the outer variable, typed as TutorialBooster, since DeploySpecialCar
        // is not on Tutorial; Fill passes the same object. Only the first forced move becomes the
        // special car's, and it pushes no car.
        return tutorial.Fill(lesson, (_, move) =>
        {
            tutorial.DeploySpecialCar(move);
            return false;
        });
    }

    private static void ShowGarage(PopupPosition? position, Callback callback)
    {
        // Without a garage there is nothing to show, and the turn goes on at once.
        if (Game.Garage is not { } garage)
        {
            callback();
            return;
        }
        ActionBehaviour? pulse = null;
        garage.SetSortingOrderAboveOverlay();
        TutorialHelper.ShowOverlay(garage.Object.Rect, () => TutorialHelper.ShowPopup(
            TextManager.GetText(TextID.Tutorial_UnlockGarage), position, raycastTarget: true,
            showDone: () => pulse = garage.PlayAction(CreateHighlightAction(garage.Object)),
            hide: () =>
            {
                // Undoes the raised order and the pulse as the popup goes, before hideDone takes
                // the overlay away.
                garage.ResetSortingOrder();
                StopHighlight(pulse, garage.Object);
            },
            hideDone: () => TutorialHelper.HideOverlay(callback)));
    }

    private static void ShowGarageCar(PopupPosition? position, Callback callback)
    {
        Game.Garage!.SetSortingOrderAboveOverlay();
        TutorialHelper.ShowOverlay(Game.MoveController.Object.Rect, () => TutorialHelper.ShowPopup(
            TextManager.GetText(TextID.Maingame_Tutorial_Garage, TextID.Joker_Name), position, raycastTarget: true,
            hide: Game.Garage.ResetSortingOrder,
            hideDone: () => TutorialHelper.HideOverlay(callback)));
    }

    private static string GetColoured(TextID text) => TextHelper.ReplaceMaterial(TextManager.GetText(text));

    /// <summary>A move that must be made, and a bubble that stays until then. Answers false, as the last of its kind.</summary>
    /// <param name="name">Fills the text's gap.</param>
    private bool DeployWithText(DeployCar move, TextID text, PopupPosition? position, TextID? name = null)
    {
        // The callback goes to showDone, not hideDone: ShowMove goes on to the hand while the
        // bubble is still open, and OnStartDeployCar hides it once a car is sent.
        DeployCar(move, skipDeployCar: true).StartTutorialHandler = callback => TutorialHelper.ShowPopup(
            TextHelper.ReplaceMaterial(name is { } filled ? TextManager.GetText(text, filled) : TextManager.GetText(text)),
            position, raycastTarget: false, showDone: callback);
        return false;
    }
}
