namespace Tesmer.SavedGame;

// What the player hears while nothing can be saved: they may be able to mend it, and lose nothing.
public static partial class GameDataManager
{
    private static bool _hasWarned;

    /// <summary>The player has been asked whether to close the game all the same. Who closes it once more means it.</summary>
    private static bool _hasAsked;

    /// <summary>Tells it once, as soon as the player can read it.</summary>
    private static void Warn()
    {
        if (_hasWarned || _saving is not { Result: false })
            return;
        _hasWarned = true;
        Manager.Instance.StartRoutine(Tell());
    }

    /// <summary>It comes by itself: not over a wheel that still turns, where nobody could close it.</summary>
    private static IEnumerator<Wait?> Tell()
    {
        yield return Wait.Until(static () => !Stage.Pointers.Locked && (MainMenu.IsEntered || MainGame.Instance is { AwaitsPlayer: true }));
        PanelHelper.ShowPopupPath(TextID.Message_Cant_Save, Stage.PlayerFolder.Root);
    }

    /// <summary>Asks the player who wants to leave, as long as what they would lose can still be saved.</summary>
    /// <returns>Whether they may go at once.</returns>
    private static bool CheckSaved()
    {
        if (_hasAsked || Stage.Scenes.Active.Name is not (Scenes.MainMenu or Scenes.MainGame or Scenes.UnblockCar) || SaveLocal())
            return true;
        _hasAsked = true;
        PanelHelper.ShowPopupConfirmOption(
            TextManager.GetText(TextID.Title_Quitgame), TextManager.GetTextWithFormat(TextID.Message_Leave_Unsaved, TextHelper.BreakPath(Stage.PlayerFolder.Root)),
            Leave, TryAgain, TextManager.GetText(TextID.Text_Button_Quit), TextManager.GetText(TextID.Text_Button_Try_Again), Stay);
        return false;

        static void Leave()
        {
            _hasAsked = true;
            Stage.AskToQuit();
        }

        static void TryAgain()
        {
            Stay();
            Stage.AskToQuit();
        }

        static void Stay() => _hasAsked = false;
    }
}
