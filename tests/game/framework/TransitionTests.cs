/*
 * Checks scene changes by asking TransitionManager for scenes and stepping the stage until the
 * change is over. The constructor registers bare scenes that do nothing but set OnFinished to a
 * callback, which notes the scene's name in _heard. Change requests a scene and hands over to
 * Finish, which counts frames; Shown tells which scene stands. The tests compare these three: how
 * long a change took, where it led, and which scenes were really begun.
 */
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Framework;

public sealed class TransitionTests : GameTest
{
    private readonly List<string> _heard = [];

    public TransitionTests()
    {
        // The name is noted when OnFinished is called, not when the scene is built, so a scene
        // that is left too early stands but never shows up in _heard.
        foreach (string scene in (string[])[Scenes.Loading, Scenes.MainMenu, Scenes.MainGame, Scenes.UnblockCar])
            Stage.Scenes.Register(scene, () => TransitionManager.OnFinished = () => _heard.Add(scene));
        Stage.Scenes.Register(Scenes.Transition, () => new StageObject("transition").Add<Transition>());
    }

    private static string Shown => Stage.Scenes.Active.Name;

    /// <summary>Counts the frames of a sixty-fourth of a second until the change is over.</summary>
    private static int Finish()
    {
        int frames = 0;
        // The limit keeps a change that never ends from hanging the run; the result is then 1000,
        // outside the ranges that the tests accept.
        for (; TransitionManager.Instance.IsChanging && frames < 1000; frames++)
            Stage.Step(1 / 64f);
        return frames;
    }

    private static int Change(string scene)
    {
        TransitionManager.LoadScene(scene);
        return Finish();
    }

    [Fact]
    public void WaitsAndFadesByTheWayThatIsTaken()
    {
        // Two frames for the change itself, then a tenth of a second for the menu and a fifth for the fade.
        Assert.InRange(Change(Scenes.MainMenu), 8, 10);
        // With the game's time stopped the fade must still run: 0.2 s is 12.8 frames, so 13 and
        // the two for the change make 15.
        Stage.Time.Scale = 0;
        Assert.InRange(Change(Scenes.UnblockCar), 14, 17);
        // The same target took 8 to 10 frames above, so the length hangs on the scene that is left
        // as well.
        Assert.InRange(Change(Scenes.MainMenu), 14, 17);
        Stage.Time.Scale = 1;
        Assert.Equal([Scenes.MainMenu, Scenes.UnblockCar, Scenes.MainMenu], _heard);
    }

    [Fact]
    public void ShowsTheToyOfThePlayersLevel()
    {
        GamePrefs.Init(new GameData());
        GamePrefs.MaxLevel = 10;
        int shown = 0;
        new StageObject("transition").Add<Transition>(transition =>
            (transition.Configs, transition.OnPlay) = ([new(1, 4), new(10, 7), new(20, 9)], toy => shown = toy));
        Assert.Equal(0, shown);
        // The toy waits for this call; adding the component alone leaves shown at 0.
        TransitionManager.OnFinished!();
        Assert.Equal(7, shown);
    }

    [Fact]
    public void PassesThroughASceneBeforeEachLevel()
    {
        Change(Scenes.MainMenu);
        // The second round starts in MainGame itself, so asking for the scene that is already
        // shown must pass through the transition too.
        for (int level = 0; level < 2; level++)
        {
            Assert.InRange(Change(Scenes.MainGame), 1, 3);
            Assert.Equal(Scenes.Transition, Shown);
            Pass(11);
            Assert.Equal(Scenes.Transition, Shown);
            Pass(3);
            Assert.Equal(Scenes.MainGame, Shown);
        }
        Assert.Equal([Scenes.MainMenu, Scenes.MainGame, Scenes.MainGame], _heard);
    }

    [Fact]
    public void NothingBehindTheOldPictureCanBePressed()
    {
        Change(Scenes.MainMenu);
        TransitionManager.LoadScene(Scenes.UnblockCar);
        Stage.Step(1 / 64f);
        // After one frame the new scene stands already, but the fade goes on, and the pointers
        // stay locked until it ends.
        Assert.Equal((Scenes.UnblockCar, true), (Shown, Stage.Pointers.Locked));
        Finish();
        Assert.False(Stage.Pointers.Locked);
    }

    [Fact]
    public void KeepsTheLastRequestUntilAChangeIsOver()
    {
        Change(Scenes.MainMenu);
        int announced = 0;
        Messenger.AddListener(EventID.StartLoadScene, () => announced++, permanent: true);
        Assert.Throws<ArgumentException>(() => TransitionManager.LoadScene("nowhere"));
        Finish();
        // An unknown scene is refused at once and must leave no request behind.
        Assert.Equal((0, Scenes.MainMenu), (announced, Shown));

        TransitionManager.LoadScene(Scenes.UnblockCar);
        TransitionManager.LoadScene(Scenes.Loading);
        Pass(1);
        TransitionManager.LoadScene(Scenes.MainGame);
        TransitionManager.LoadScene(Scenes.UnblockCar);
        Finish();
        // Four requests make one change: it is announced once, and the last scene asked for
        // begins.
        Assert.Equal((1, Scenes.UnblockCar), (announced, Shown));
        Stage.Scenes.Register("silent", () => { });
        Change("silent");
        // "silent" sets no OnFinished, so a second UnblockCar here would mean that the callback of
        // the scene before was called again.
        Assert.Equal([Scenes.MainMenu, Scenes.UnblockCar], _heard);

        // A scene that is left as soon as it stands doesn't begin.
        Stage.Scenes.Register(Scenes.Loading, () =>
        {
            TransitionManager.OnFinished = () => _heard.Add(Scenes.Loading);
            TransitionManager.LoadMainMenu();
        });
        Change(Scenes.Loading);
        // One announcement from before, then one each for "silent", Loading and MainMenu, make
        // four.
        Assert.Equal((4, Scenes.MainMenu), (announced, Shown));
        Assert.Equal([Scenes.MainMenu, Scenes.UnblockCar, Scenes.MainMenu], _heard);
    }

    [Theory]
    [InlineData(10, "2")]
    [InlineData(15, "1 2")]
    [InlineData(5, "1")]
    [InlineData(0, "1")]
    [InlineData(25, "1 2 3")]
    public void ChoosesAToyThatThePlayerKnows(int level, string toys)
    {
        var transition = new StageObject("transition").Add<Transition>(scene => scene.Configs = [new(1, 1), new(10, 2), new(20, 3)]);
        // A hundred draws bring out the toys that can come: 15 lies between 10 and 20 and gives
        // both 1 and 2, exactly 10 gives only 2, and 0 falls back to the first.
        Assert.Equal(toys, string.Join(' ', Enumerable.Range(0, 100).Select(_ => transition.GetAnimId(level)).Distinct().Order()));
    }
}
