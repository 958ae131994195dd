namespace Tesmer;

/// <summary>The scene before a level: a toy drives by, then the level comes.</summary>
public sealed class Transition : SceneBehaviour<Transition>
{
    /// <summary>Where the way leads from here.</summary>
    public static string NextScene { get; set; } = Scenes.MainMenu;

    /// <summary>The toys, by the levels at which the player meets them, the lowest first.</summary>
    public IReadOnlyList<LevelUnlockAnimId> Configs { get; set; } = [];

    /// <summary>Seconds until the level is loaded.</summary>
    public float Delay { get; set; } = 1.5f;

    /// <summary>Moves the toy whose number it is given.</summary>
    public Callback<int>? OnPlay { get; set; }

    /// <summary>The toy that is new at the player's highest level, or any that they know.</summary>
    public int GetAnimId(int maxLevel)
    {
        if (Configs.Count == 0)
            return 1;
        int known = 0;
        while (known < Configs.Count && Configs[known].LevelUnlock <= maxLevel)
        {
            if (Configs[known].LevelUnlock == maxLevel)
                return Configs[known].AnimId;
            known++;
        }
        return Configs[Stage.Random.Range(0, known)].AnimId;
    }

    /// <summary>A slow disk may take a while to bring this scene's pictures: the toy waits until it can be seen.</summary>
    protected override void OnAwake() => TransitionManager.OnFinished = Begin;

    private void Begin()
    {
        Manager.Instance.DelayCall(Delay, GoOn);
        // The level's piece rises from silence.
        if (NextScene == Scenes.MainGame)
            Stage.Sound.Music.FadeTo(0, Delay);
        OnPlay?.Invoke(GetAnimId(GamePrefs.Initialized ? GamePrefs.MaxLevel : 1));
    }

    private void GoOn()
    {
        if (this.Exists())
            TransitionManager.LoadScene(NextScene);
    }
}
