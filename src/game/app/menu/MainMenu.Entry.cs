using static Tesmer.Steps;

namespace Tesmer;

// What happens when the menu opens, one after the other.
public sealed partial class MainMenu
{
    /// <summary>Everything that comes by itself has come: the back key may end the game.</summary>
    private bool _canQuit;

    /// <summary>Asks whether to leave the game, once the player has arrived.</summary>
    public static void CheckQuitGame()
    {
        if (Instance is { _canQuit: true })
            ShowPanelQuit();
    }

    public static void ShowPanelQuit() => PanelHelper.ShowPopupConfirmOption(
        TextID.Title_Quitgame, TextID.Text_Content_Quitgame, Helper.QuitApp, null, TextID.Text_Button_Quit, TextID.Text_Button_Cancel);

    protected override void OnAwake()
    {
        ShowSaga = false;
        Context.MainCanvas = Object.Get<Canvas>();
        SoundManager.PlayMusic("MainMenuBGM");
        StartRoutine(Enter());
    }

    private IEnumerator<Wait?> Enter()
    {
        yield return null;
        yield return For(PanelHelper.ShowPopupMainMenu);
        PanelHelper.GetMainMenu()?.OnShowSaga();
        _canQuit = true;
    }
}
