/*
 * Runs the game from its start in a small window and notes the working set of the process on the
 * way. Run prepares a player at level 2 and hands the window to an instance, whose Measure plays
 * on to each mark, goes through the popups twice and then rests. Step lets the player act before
 * its frame, while Pass only lets time go by. Both raise _most, the peak quoted in the names of
 * the figures; the figure itself is the memory at that moment.
 */
using Brenvik;
using Tesmer;
using TootleTown.Workshop.Levels;

namespace TootleTown.Workshop.Measures;

/// <summary>
/// The memory of the whole game over a hundred levels, and after every popup, twice: at most 300 MB, and it must not go on growing. A graphics
/// card that is played by software counts, too.
/// </summary>
internal sealed class MemoryMeasure(BareWindow window)
{
    /// <summary>Steps are longer than those that players see: a hundred levels take long enough.</summary>
    private const float Frame = 1 / 30f;

    private const int FirstLevel = 2, PlayedTurns = 6;

    /// <summary>Seconds after which whatever is only kept for a while has gone.</summary>
    private const float Rest = 70;

    /// <summary>
    /// Levels won in all, so they have to rise: between 10 and 50 another 40 are played.
    /// </summary>
    private static readonly int[] _marks = [0, 10, 50, 100];

    private double _most;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var window = new BareWindow(540, 960);
        Stage.Sound.Connect();
        GameStart.Load();
        GamePrefs.SetMaxLevel(FirstLevel);
        LocalPrefs.PassedLevel1 = true;
        GameStart.Begin();
        foreach (Figure figure in new MemoryMeasure(window).Measure())
            yield return figure;
        Stage.Close();
    }

    private static Figure Take(string name) => new(name, Environment.WorkingSet / 1e6, "MB");

    private IEnumerable<Figure> Measure()
    {
        int won = 0;
        AwaitMenu();
        foreach (int mark in _marks)
        {
            for (; won < mark; won++)
            {
                PlayLevel();
                AwaitMenu();
            }
            yield return Take($"after {mark} levels, at most until then {_most:0}");
        }
        foreach (string time in (string[])["", " once more"])
        {
            OpenEveryPopup();
            yield return Take($"after every popup{time}, at most until then {_most:0}");
        }
        Pass(Rest);
        yield return Take("after a rest");
    }

    private void AwaitMenu()
    {
        while (MainMenu.Instance.OrNone() == null || TransitionManager.Instance.IsChanging)
            Step();
    }

    private void PlayLevel()
    {
        GamePrefs.CurrentLevel = GamePrefs.MaxLevel;
        TransitionManager.LoadMainGame();
        while (MainGame.Instance.OrNone() is not { AwaitsPlayer: true })
            Step();
        MainGame level = MainGame.Instance!;
        // With 20 moves, play goes on until 14 are left. With 5, last is -1 and the limit becomes
        // 1, so that Win comes before the moves run out.
        int last = level.RemainingMoves - PlayedTurns;
        while (level.Exists() && level.RemainingMoves > Math.Max(last, 1))
            Step();
        // Win has to wait until the board has settled and the level awaits the player again.
        while (level.Exists() && !level.AwaitsPlayer)
            Step();
        level.OrNone()?.Win(3);
        while (level.Exists() && Stage.Scenes.Find<PopupWinLevel>() is not { IsOpen: true })
            Step();
        Pass(2);
        if (level.Exists())
            TransitionManager.LoadMainMenu();
        Pass(0.5f);
    }

    private void OpenEveryPopup()
    {
        foreach (Type popup in PoolFactory.Types)
        {
            // A type without an instance is passed over, but its time still goes by.
            PoolManager.Instance.GetInstance(popup)?.OpenPopup();
            Pass(1);
            PoolManager.Instance.GetInstance(popup)?.ClosePopup(playAnimation: true);
            Pass(0.5f);
        }
    }

    private void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= Shot.Frame)
            window.Frame(Shot.Frame);
        _most = Math.Max(_most, Environment.WorkingSet / 1e6);
    }

    private void Step()
    {
        Player.Play();
        window.Frame(Frame);
        // Every 30th frame is one second of game time.
        if (Stage.Time.Frame % 30 == 0)
            _most = Math.Max(_most, Environment.WorkingSet / 1e6);
    }
}
