using Tesmer;

namespace TootleTown.Tests.Game;

/// <summary>A fresh stage for tests of the game.</summary>
public abstract class GameTest : StageTest
{
    /// <summary>Lets frames pass, each an eighth of a second: such times add up without rounding.</summary>
    protected static void Pass(int frames)
    {
        for (int i = 0; i < frames; i++)
            Stage.Step(0.125f);
    }

    /// <summary>Ends what the people of the town have to say, if they talk.</summary>
    protected static void SkipTalk() => PanelHelper.ClosePopup<IDialogue>();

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
