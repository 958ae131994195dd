namespace Tesmer;

/// <summary>The rules of a mode: what differs between levels of the map and of the events. These hold where a mode has no others.</summary>
public partial class GameController
{
    /// <summary>Moves the board out of the middle of its room.</summary>
    public virtual Vector2 BoardOffset => Vector2.Zero;

    /// <summary>Whether the board comes in from the side, or is there already when its toys drop onto it.</summary>
    public virtual bool SlidesIn => true;

    /// <summary>The longest row of one colour among the cars to come.</summary>
    public virtual int MaxSameColor => 3;

    /// <summary>How often the bag of cars to come holds each colour.</summary>
    public virtual int ColorRepeat => 3;

    /// <summary>Whether a level shows other colours each time.</summary>
    public virtual bool SwapColorEnabled => true;

    /// <summary>Whether colours that have left the board come no more.</summary>
    public virtual bool RemoveColorEnabled => true;

    /// <summary>Whether the garage opens with a rainbow bus, whatever its rates say.</summary>
    public virtual bool ForceSetGarageRainbowBus => false;

    /// <summary>Whether a win brings rewards and leads to the menu, without stars and scores.</summary>
    public virtual bool MiniGame => false;

    /// <summary>The moves that a video brings; 0 where there is none to watch.</summary>
    public virtual int ExtraMovesByWatchVideo => 0;

    /// <summary>Whether a player may begin the level anew.</summary>
    public virtual bool RestartEnabled => true;

    /// <summary>Whether a player may leave the level.</summary>
    public virtual bool QuitEnabled => true;

    /// <summary>The win has brought coins for the piggy bank.</summary>
    public bool IsPiggyFed { get; protected set; }

    /// <summary>Whether the player is asked after this win how they like the game.</summary>
    public virtual bool IsRatingDue => false;

    protected static MainGame Game => MainGame.Instance!;

    protected static int Level => Game.Level;

    protected static LevelUnlockFunctionTableAsset Unlocks => LevelUnlockFunctionTableAsset.Instance;

    /// <summary>The level to play; none when it is missing or damaged.</summary>
    public virtual LevelData? LoadLevelData() => null;

    /// <summary>The level stands and begins: takes what it costs, and writes its sign.</summary>
    public virtual void Init() { }

    /// <summary>The level can't begin after all: gives back what <see cref="Init"/> has taken.</summary>
    public virtual void Refund() { }

    /// <summary>The board stands. Whoever has something to say first calls back when it was heard.</summary>
    public virtual void OnStartLevel(Callback callback) => callback();

    /// <summary>The moves are used up. Offers more, or lets the level be lost.</summary>
    /// <param name="boughtCount">How often moves were bought in this level.</param>
    /// <param name="videoEnabled">No video was watched for moves yet.</param>
    public virtual void ShowNoMoreMoves(int boughtCount, bool videoEnabled, bool isHardLevel) => Game.OnShowNoMoreMovesCallback();

    /// <summary>The goal is reached. What was won is stored here, before anybody celebrates.</summary>
    public virtual void OnWin() { }

    /// <summary>The moves that were left are paid for. It also comes when the player leaves during the celebration.</summary>
    public virtual void OnWinEnded() => Game.LogEnd(EndType.Win);

    /// <summary>Whether an advertisement follows this win.</summary>
    public virtual bool IsInterstitialDue() => Level > Unlocks.UnlockShowAdsWinGame && CountToInterstitial();

    /// <summary>The player has seen what the win brings: the menu shows what follows from it.</summary>
    /// <param name="goesOn">They want to play the next level at once.</param>
    public virtual void OnGoOn(bool goesOn) { }

    public virtual void OnLose() => Game.LogEnd(EndType.Lose);

    /// <summary>The player has seen that the level is lost: may they try again?</summary>
    public virtual void ShowLose(Sprite target) { }

    public virtual void OnRestart() => Game.LogEnd(EndType.Restart);

    public virtual void OnQuit() => Game.LogEnd(EndType.Quit);

    /// <summary>Counts the wins up to every second or third.</summary>
    protected static bool CountToInterstitial()
    {
        GamePrefs.InterstitialWinCount++;
        if (GamePrefs.InterstitialWinCount < (GamePrefs.MaxLevel >= 30 ? RemoteConfig.ShowInterstitialZone3 : RemoteConfig.ShowInterstitialZone2))
            return false;
        GamePrefs.InterstitialWinCount = 0;
        return true;
    }
}
