namespace Tesmer;

// Demonstrations over the level: of what is new to the player, and of what they ask about.
public sealed partial class MainGame
{
    /// <summary>Whether the player may ask for a demonstration now.</summary>
    private bool ShowInfoEnabled => Playing && Board.Interactable && !PlayingTutorial && !Info.Active;

    /// <summary>Lets the level stand still, or go on. Its panels leave meanwhile.</summary>
    public void SetStill(bool isStill)
    {
        Object.SetStill(isStill);
        Board.Object.SetStill(isStill);
        _screen?.SetStill(isStill);
        if (!Playing)
            return;
        if (isStill)
            _screen?.Hide(MainGameConfig.Instance.WinHideUIDuration, Statics.DefaultCallback);
        else
            _screen?.Show(Statics.DefaultCallback);
    }

    /// <summary>Shows something that the player wants to know.</summary>
    private void ShowInfo(InfoController? controller)
    {
        if (!ShowInfoEnabled)
            return;
        SetIdle(false);
        Info.Play(controller, () => SetIdle(true));
    }

    /// <summary>Shows what is new on the board, or warns of a hard level, before it begins.</summary>
    private void Introduce()
    {
        if (LevelType == LevelType.Saga && Info.CreateInfo(_levelData.NewEntityType, isNew: true) is { } demo)
            Info.Play(demo, ShowStartLevel);
        else
            ShowUITuturialHardLevel(isStart: true, isWin: false, ShowStartLevel);
    }
}
