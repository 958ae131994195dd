/*
 * Checks the title picture and the drive to a level by building each scene directly, without the
 * rest of the game. Touches are given in window points, so they hold only for the screen size set
 * first. Step moves time on in sixtieths of a second.
 */
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.App;

public sealed class TitleTests : StageTest
{
    [Fact]
    public void OnlyTheForemostCarUnderTheFingerToots()
    {
        Stage.Screen.Resize(1080, 1920);
        TitleScene.Build();
        Step(3);
        // Nothing toots by itself, so the sound found later comes from the touch.
        Assert.Empty(Stage.Sound.Played);

        // Here the yellow car stands before the purple one.
        Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(new Vector2(620, 1262)), TouchPhase.Began);
        Step(0.1f);
        Assert.Equal(Stage.Sound.Find("Toot"), Assert.Single(Stage.Sound.Played));

        Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(new Vector2(540, 400)), TouchPhase.Ended);
        Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(new Vector2(540, 400)), TouchPhase.Began);
        Step(1);
        // The second touch meets no car, so the count stays at one.
        Assert.Single(Stage.Sound.Played);
    }

    /// <summary>Each car is drawn in the size that it has on the title picture; on the way to a level all are larger.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void TheCarOnTheWayToALevelIsAsLargeAsItsFace(int level)
    {
        // The level has to be set before the scene is built for it.
        GamePrefs.Init(new GameData());
        GamePrefs.MaxLevel = level;
        TransitionScene.Build();
        TransitionManager.OnFinished!();
        Step(0.45f);
        var parts = new List<SpriteRenderer>();
        Stage.Scenes.Find<TitleCar>()!.Object.CollectInChildren(parts);
        // Several parts may bear one name; the widest counts.
        float Width(string name) => parts.Where(part => part.Object.Name == name).Max(part => part.Bounds.Size.X);
        Assert.InRange(Width("picture") / Width("shadow"), 0.8f, 1.2f);
    }

    private static void Step(float seconds)
    {
        for (float time = 0; time < seconds; time += 1f / 60)
            Stage.Step(1f / 60);
    }
}
