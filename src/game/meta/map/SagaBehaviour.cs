namespace Tesmer;

/// <summary>What all maps of levels do when the player chooses a level: they tell about it, let the player in, or offer what is missing for it.</summary>
public abstract class SagaBehaviour : Component
{
    private int _levelSelected;

    /// <summary>Whether the player may begin a level now.</summary>
    protected abstract bool CanPlay { get; }

    /// <summary>As what the map's levels are played.</summary>
    protected abstract LevelType LevelType { get; }

    /// <summary>Whether a level that was chosen a while ago can still be played.</summary>
    protected virtual bool IsOpen(int level) => true;

    /// <summary>The player tapped a level.</summary>
    protected virtual void OnSelectLevel(int level) => ShowLevelInfo(level, viaItem: true);

    protected void ShowLevelInfo(int level, bool viaItem)
    {
        _levelSelected = level;
        PanelHelper.ShowLevelInfo(level, OnPlay, viaItem, isRush: LevelType != LevelType.Saga);
    }

    /// <summary>Notes which level is played.</summary>
    protected virtual void SetPlayLevel(int level) => GamePrefs.CurrentChallengeLevel = level;

    /// <summary>Sells what the player lacks; then <see cref="OnRefillSucces"/> or <see cref="OnCloseRefill"/> goes on.</summary>
    protected virtual void ShowPopupRefill()
    {
    }

    protected void OnRefillSucces() => OnPlay(_levelSelected);

    protected void OnCloseRefill() => ShowLevelInfo(_levelSelected, viaItem: false);

    private void OnPlay(int level)
    {
        if (!IsOpen(level))
            return;
        if (CanPlay)
            LoadMainGame(level);
        else
            ShowPopupRefill();
    }

    private void LoadMainGame(int level)
    {
        MainGame.LevelType = LevelType;
        SetPlayLevel(level);
        PanelHelper.LoadMainGame();
    }
}
