/*
 * Plays the lane defence game frame by frame, once with a player who hits nothing and once with
 * one who clears the board each turn. Begin loads the game, opens the features, sets the static
 * level type and only then builds the scene. From there on each turn is a green car sent off,
 * followed by frames until the game awaits the player again. The tests judge the course by the
 * number of spawned waves, the column of the foremost car and the popups.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.MiniGames;

public class LaneDefenseTests : GameTest
{
    /// <summary>
    /// LevelType is static and outlives the test, so it goes back to Saga here. Otherwise the next
    /// test would begin with LaneDefense.
    /// </summary>
    public override void Dispose()
    {
        MainGame.LevelType = LevelType.Saga;
        base.Dispose();
    }

    [Fact]
    public void WavesComeNearerWithEachTurnThatDoesNotHitThem()
    {
        LaneDefenseController rules = Begin();
        Assert.Equal((3, 2), (rules.SpawnedWaveCount, GetFront()));
        // Each missed turn adds one wave and one column: the turn with front 3 leaves four waves
        // spawned, the one with front 6 leaves seven.
        for (int front = 3; front <= 6; front++)
        {
            SendGreenCar();
            WaitForTurn();
            Assert.Equal((front + 1, front), (rules.SpawnedWaveCount, GetFront()));
        }
        // No WaitForTurn here: this turn ends in a message instead of the player's next move, and
        // the retry popup follows once that message is closed.
        SendGreenCar();
        Pass(40);
        Assert.True(IsOpen<ILevelMessage>());
        PanelHelper.ClosePopup<ILevelMessage>();
        Pass(80);
        Assert.True(IsOpen<IRetry>());
    }

    [Fact]
    public void OnlyWhoStopsTheLastWaveWins()
    {
        LaneDefenseController rules = Begin();
        // Both limits, 20 turns and 400 frames, keep a game that never ends from hanging the test.
        for (int i = 0; i < 20 && !IsWon; i++)
        {
            // Whoever clears the lanes early meets the next waves at once.
            int waves = rules.SpawnedWaveCount;
            ClearLanes();
            SendGreenCar();
            for (int frame = 0; frame < 400 && !IsWon && !MainGame.Instance!.AwaitsPlayer; frame++)
                Pass(1);
            // A turn that brought a new wave must not have won, and a turn that brought none must
            // have.
            Assert.Equal(rules.SpawnedWaveCount == waves, IsWon);
        }
        Assert.True(IsWon);
        Assert.InRange(rules.SpawnedWaveCount, 8, 9);
        for (int frame = 0; frame < 400 && !IsOpen<IReward>(); frame++)
            Pass(1);
        Pass(40);
        Press(Key.Return);
        Pass(80);
        Assert.Equal(Scenes.MainMenu, Stage.Scenes.Active.Name);
    }

    private static bool IsWon => !MainGame.Instance!.Playing;

    private static LaneDefenseController Begin()
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(230);
        MainMenu.OpenFeatures(230);
        MainGame.LevelType = LevelType.LaneDefense;
        LevelScene.Build();
        WaitForTurn();
        return (LaneDefenseController)MainGame.Instance!.GameController;
    }

    private static void ClearLanes()
    {
        foreach (Entity car in MainGame.Instance!.Board.GetEntities(EntityType.Car))
            car.OnDamaged(DamageType.PoliceCar, default!);
        Pass(8);
    }

    private static bool IsOpen<T>() where T : class, IPopup => PanelHelper.GetInstance<T>(autoSpawn: false) is { Object.ActiveSelf: true };

    /// <summary>
    /// Rows 1 to 6 count. Max throws when no car stands there, so call it while a wave is on the
    /// board.
    /// </summary>
    private static int GetFront() => MainGame.Instance!.Board.GetEntities(EntityType.Car).Where(static car => car.Row is > 0 and < 7).Max(static car => car.Cell!.Column);

    private static void WaitForTurn()
    {
        // Passes no frame if the game awaits the player already, so the move must have begun
        // before this is called.
        for (int i = 0; i < 400 && !MainGame.Instance!.AwaitsPlayer; i++)
            Pass(1);
        Assert.True(MainGame.Instance!.AwaitsPlayer);
    }

    /// <summary>No wave has cars of its colour.</summary>
    private static void SendGreenCar()
    {
        MainGame.Instance!.SetMoveCar(new MoveCarData(CarType.GreenCar));
        Pass(8);
        MainGame.Instance.Deploy(0, 6);
    }
}
