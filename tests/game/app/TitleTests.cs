using Tesmer;

namespace TootleTown.Tests.App;

public sealed class TitleTests : StageTest
{
    [Fact]
    public void OnlyTheForemostCarUnderTheFingerToots()
    {
        Stage.Screen.Resize(1080, 1920);
        TitleScene.Build();
        Step(3);
        Assert.Empty(Stage.Sound.Played);

        // Here the yellow car stands before the purple one.
        Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(new Vector2(620, 1262)), TouchPhase.Began);
        Step(0.1f);
        Assert.Equal(Stage.Sound.Find("Toot"), Assert.Single(Stage.Sound.Played));

        Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(new Vector2(540, 400)), TouchPhase.Ended);
        Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(new Vector2(540, 400)), TouchPhase.Began);
        Step(1);
        Assert.Single(Stage.Sound.Played);
    }

    private static void Step(float seconds)
    {
        for (float time = 0; time < seconds; time += 1f / 60)
            Stage.Step(1f / 60);
    }
}
