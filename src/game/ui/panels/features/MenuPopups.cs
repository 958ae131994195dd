using Brenvik;

namespace Tesmer;

// The popups of the main menu, by their interfaces. One that has no row in PoolFactory yet counts as closed at once.

/// <summary>All that stands before the map: the pages and the bars.</summary>
public interface IMainMenu : IPopup
{
    /// <summary>Everything that the player had to hear first is said: gifts and offers come, then the map shows what is new.</summary>
    void OnShowSaga();

    /// <summary>Shows what the gift at a gate of the map holds.</summary>
    /// <param name="position">Of the gift's upper edge, in the world.</param>
    void OnViewReward(Vector2 position);

    /// <summary>Gives the player the gift at a gate.</summary>
    void OnClaimReward(Callback? callback);
}

/// <summary>The map of the levels. It stands in the world, as a level does, and is found from the scene's beginning on.</summary>
public interface IMainSaga
{
    StageObject Object { get; }

    /// <summary>Shows what has happened since the player was here: a new area, the way to the next level.</summary>
    void OnShow();

    /// <summary>Goes back to the highest level.</summary>
    void GoToMaxLevel();

    /// <summary>The wheel was turned over the map.</summary>
    /// <returns>Whether it has moved; else the wheel turns the page.</returns>
    bool OnScroll(Vector2 notches);
}

/// <summary>The page of the settings and of the community.</summary>
public interface ISetting : IPopup;

/// <summary>The page of the shop.</summary>
public interface IShopMainMenu : IPopup;

/// <summary>The page of the challenges.</summary>
public interface IRush : IPopup;

/// <summary>The page of the best players.</summary>
public interface IRanking : IPopup;

/// <summary>Looks at the map, and moves along it.</summary>
public interface ISagaCamera
{
    Camera Camera { get; }

    /// <summary>Half the height of what it sees, in the world.</summary>
    float OrthographicSize { get; }
}

/// <summary>The icons beside the map, each of which opens a popup.</summary>
public interface ISagaIcon
{
    StageObject Object { get; }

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

/// <summary>The map of the present challenge, from where its levels are played.</summary>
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
