using Brenvik;

namespace Tesmer;

// The people of the town talk.
public static partial class PanelHelper
{
    /// <summary>Plays what a level of the map has to say, once. Without anything to say it calls back at once, but not <paramref name="onClose"/>.</summary>
    public static void ShowDialogue(int level, LocationDialogue location, bool activeShadow, Callback? callback, Callback? onClose = null)
    {
        if (MainGame.Instance is not { GameController: not SagaController } && Configs.CheckLevelHasDialogue(level, location))
            Talk(popup => popup.ShowDialogue(level, location, activeShadow, callback), callback, onClose);
        else
            callback?.Invoke();
    }

    public static IPopup? ShowDialogue(
        string text, CharacterType character, int idEmotion, bool activeShadow, Callback? callback, Callback? onClose = null) =>
        Talk(popup => popup.ShowDialogue([text], character, idEmotion, activeShadow, callback), callback, onClose);

    /// <summary>Two sentences, one after the other.</summary>
    public static IPopup? ShowDialogue(
        string text1, string text2, CharacterType character, int idEmotion, bool activeShadow, Callback? callback, Callback? onClose = null) =>
        Talk(popup => popup.ShowDialogue([text1, text2], character, idEmotion, activeShadow, callback), callback, onClose);

    /// <summary>A lesson of the menu: somebody speaks and points at a button.</summary>
    /// <param name="callback">Called when the player has pressed it.</param>
    public static IPopup? ShowTutorial(TutorialStepID tutorialStepID, TextID textID, Callback? callback, bool isLeft, int idEmotion) =>
        Show<IDialogue>(popup => popup.SetStep(tutorialStepID, textID, callback, isLeft, idEmotion), callback);

    private static IDialogue? Talk(Action<IDialogue> say, Callback? callback, Callback? onClose) =>
        Show<IDialogue>(
            popup =>
            {
                say(popup);
                popup.OpenPopup(onClose);
            },
            () =>
            {
                callback?.Invoke();
                onClose?.Invoke();
            });
}
