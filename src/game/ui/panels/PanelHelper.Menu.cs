namespace Tesmer;

// The main menu and the icons around its map. Where there is none, whoever waits is called back at once.
public static partial class PanelHelper
{
    /// <summary>The map; none outside of the main menu.</summary>
    public static IMainSaga? MainSaga => GetInstanceInScene<IMainSaga>();

    public static ISagaCamera? SagaCamera => GetInstanceInScene<ISagaCamera>();

    public static IMainMenu? GetMainMenu() => GetInstanceInScene<IMainMenu>();

    /// <summary>Goes to a page of the main menu; nothing happens elsewhere.</summary>
    public static void OpenMainPanel(MainPanelID mainPanelID) => GetInstanceInScene<IOpenMainPanel>()?.OnOpenMainPanel(mainPanelID);

    public static void ShowPopupMainMenu(Callback? onComplete = null) => StartOpenPopup(GetMainMenu()?.Object, onComplete);

    public static void HidePopupMainMenu(Callback? onComplete = null) => StartClosePopup(GetMainMenu()?.Object, onComplete);

    public static void SetActiveMainMenu(bool isActive) => GetMainMenu()?.Object.SetActive(isActive);

    public static void ShowSagaIcons(Callback? onComplete = null) => StartOpenPopup(GetInstanceInScene<ISagaIcon>()?.Object, onComplete);

    public static void HideSagaIcons(Callback? onComplete = null) => StartClosePopup(GetInstanceInScene<ISagaIcon>()?.Object, onComplete);

    /// <summary>Shows or hides the icon that opens a popup.</summary>
    public static void SetActiveSagaIcon(Type type, bool isActive) => GetInstanceInScene<ISagaIcon>()?.SetActiveIcon(type, isActive);

    /// <summary>A component of the icon that opens a popup.</summary>
    public static T? GetSagaIcon<T>(Type typePopupControl) where T : class =>
        GetInstanceInScene<ISagaIcon>()?.SagaIcon(typePopupControl)?.Get<T>();

    /// <summary>Both challenges, in the place of the menu's panel.</summary>
    public static void ShowChallengePopup(Callback? onClose = null) => HidePopupMainMenu(() =>
    {
        // On the way back from a level it hasn't been shown yet: gifts would fly to its counters, beyond the edge of the screen.
        SetActiveMainMenu(false);
        OpenPopup<IPopupChallenge>(() => ShowPopupMainMenu(onClose));
    });
}
