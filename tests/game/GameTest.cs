using Tesmer;

namespace TootleTown.Tests.Game;

/// <summary>A fresh stage for tests of the game.</summary>
public abstract class GameTest : StageTest
{
    /// <summary>It is spring: whoever needs a season says so.</summary>
    protected GameTest() => Stage.Time.Date = new DateTime(2026, 3, 5, 14, 0, 0, DateTimeKind.Local);

    /// <summary>Lets frames pass, each an eighth of a second: such times add up without rounding.</summary>
    protected static void Pass(int frames)
    {
        for (int i = 0; i < frames; i++)
            Stage.Step(0.125f);
    }

    /// <summary>Ends what the people of the town have to say, if they talk.</summary>
    protected static void SkipTalk()
    {
        PanelHelper.ClosePopup<IDialogue>();
        Info.Instance?.Skip();
    }

    /// <summary>Does what a lesson asks for now. Answers whether there is one.</summary>
    protected static bool FollowLesson()
    {
        if (MainGame.Instance is not { Playing: true, Tutorial: { } lesson } level)
            return false;
        if (level.Board.Interactable && (lesson.Asked ?? (lesson.Playing ? null : FindFreePad(level.Board))) is { } place)
        {
            TapAt(place);
        }
        else if (!level.Board.Interactable && TutorialPopup.Showing)
        {
            Stage.Input.ReportKey(Key.Escape, true);
            Stage.Step(1 / 30f);
            Stage.Input.ReportKey(Key.Escape, false);
        }
        return true;
    }

    protected static void TapAt(Vector3 place)
    {
        Touch(place, TouchPhase.Began);
        Stage.Step(1 / 30f);
        Touch(place, TouchPhase.Ended);
        Stage.Step(1 / 30f);
    }

    private static Vector3? FindFreePad(Board board)
    {
        Vector3? place = null;
        board.BrowseCells(cell => (place = cell.GetDeployDirection() == Direction.None ? null : cell.Position) == null);
        return place;
    }

    /// <summary>Presses a key, and gives a second to what follows.</summary>
    protected static void Press(Key key)
    {
        Stage.Input.ReportKey(key, true);
        Pass(1);
        Stage.Input.ReportKey(key, false);
        Pass(8);
    }

    /// <summary>Moves the player's finger, from the next frame on.</summary>
    /// <param name="place">In the world.</param>
    protected static void Touch(Vector3 place, TouchPhase phase) =>
        Stage.Input.ReportTouch(0, Camera.Main!.WorldToScreen(new Vector2(place.X, place.Y)), phase);
}
