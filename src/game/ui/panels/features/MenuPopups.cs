using Brenvik;

namespace Tesmer;

// The popups of the main menu, by their interfaces. One that has no row in PoolFactory yet counts as closed at once.

/// <summary>The panel around the map.</summary>
public interface IMainMenu : IPopup;

/// <summary>The map of the levels.</summary>
public interface IMainSaga : IPopup;

/// <summary>Looks at the map, and moves along it.</summary>
public interface ISagaCamera
{
    Camera Camera { get; }

    /// <summary>Half the height of what it sees, in the world.</summary>
    float OrthographicSize { get; }
}

/// <summary>The icons beside the map, each of which opens a popup.</summary>
public interface ISagaIcon : IPopup
{
    /// <param name="type">The popup that the icon opens.</param>
    void SetActiveIcon(Type type, bool isActive);

    /// <summary>The icon that opens a popup; none when the group has no such icon.</summary>
    StageObject? SagaIcon(Type type);
}

public interface IProfile : IPopup
{
    void OnShow(Callback? onClose);
}

public interface IInputName : IPopup
{
    /// <param name="onConfirm">Told the name that was written, when the popup has gone.</param>
    /// <param name="price">In coins. It only asks whether the player has them.</param>
    void OnShow(string currentValue, Callback<string>? onConfirm, TextID textTitle, int maxCharacter, Callback? onClose, int price);
}

/// <summary>The people of the town talk, one or two of them at a time.</summary>
public interface IDialogue : IPopup
{
    /// <param name="callback">Called when the last sentence was heard.</param>
    void ShowDialogue(int level, LocationDialogue location, bool activeShadow, Callback? callback);

    /// <inheritdoc cref="ShowDialogue(int, LocationDialogue, bool, Callback?)"/>
    void ShowDialogue(List<string> texts, CharacterType character, int idEmotion, bool activeShadow, Callback? callback);

    /// <param name="callback">Called when the player has pressed what the step is about.</param>
    void SetStep(TutorialStepID tutorialStepID, TextID textID, Callback? callback, bool isLeft, int idEmotion);
}

/// <summary>Both challenges, to choose one.</summary>
public interface IPopupChallenge : IPopup;

public interface IRating : IPopup;

public interface ICredit : IPopup;

public interface ILanguage : IPopup;

public interface IBugReport : IPopup;

public interface IGiftCode : IPopup;

public interface IFreeGiftCode : IPopup
{
    void OnShow(bool hasGiftCode, Callback? onAccept, Callback? onClose);
}
