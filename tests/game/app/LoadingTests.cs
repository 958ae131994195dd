/*
 * Tests what happens while the game starts: how the loading bar learns its time, how often a
 * failed sign-in is tried again and what a damaged save tells the player. Frames are stepped by
 * hand, and outside services answer as the mode set on the stage says. Load runs one whole loading
 * screen, and SignIn waits for one answer of the cloud account.
 */
using Brenvik;
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.App;

public sealed class LoadingTests : GameTest
{
    private const float Frame = 1 / 60f;

    /// <summary>From all starts but the first one, which has more to do.</summary>
    [Fact]
    public void TheBarLearnsHowLongStartsTake()
    {
        Stage.Time.Date = new DateTime(2026, 3, 2);
        Load(pause: 9);
        Assert.False(LocalPrefs.HasKey("loadTime"));

        // The nine seconds of the first start left no trace, so three seconds are stored as they
        // are. The next start takes six seconds longer but moves the value by only about one, so a
        // single slow start can't spoil it.
        Load(pause: 3);
        Assert.InRange(LocalPrefs.GetFloat("loadTime"), 3, 3.5f);
        Load(pause: 9);
        Assert.InRange(LocalPrefs.GetFloat("loadTime"), 4, 4.3f);
    }

    [Fact]
    public void AFailedSignInIsTriedAgainEverMoreSeldom()
    {
        GameStart.Load();
        Stage.Services.CloudSaves = new FolderCloud("/there/is/no/such/folder");
        Stage.Services.Account = new Stranger();
        Assert.True(CloudHelper.CheckInit());

        Stage.Services[OutsideService.Games] = AnswerMode.No;
        SignIn(AuthenticateResult.Failed);
        // Each call counts as one chance: after the first failure four are let go by and the fifth
        // tries again.
        Assert.Equal([false, false, false, false, true], Enumerable.Range(0, 5).Select(_ => CloudHelper.CheckInit()));
        Stage.Services[OutsideService.Games] = AnswerMode.Never;
        SignIn(AuthenticateResult.RequestTimeout);
        // TakeWhile stops at the first true, so 14 of 15 means that the fifteenth call tries
        // again; 15 would mean that none did.
        Assert.Equal(14, Enumerable.Range(0, 15).TakeWhile(_ => !CloudHelper.CheckInit()).Count());
    }

    /// <summary>It asks the player nothing.</summary>
    [Fact]
    public void AFolderIsLookedForAtEveryStart()
    {
        GameStart.Load();
        var cloud = new FolderCloud("/there/is/no/such/folder");
        (Stage.Services.Account, Stage.Services.CloudSaves) = (cloud, cloud);
        SignIn(AuthenticateResult.Failed);
        Assert.True(CloudHelper.CheckInit());
    }

    [Fact]
    public void WhoseProgressWasDamagedReadsWhereItIsKept()
    {
        // Has to lie there before the game begins, which is when it is read.
        FileHelper.SaveBinary("?", GameDataManager.Filename);
        LocalPrefs.PassedLevel1 = true;
        GameStart.Begin();
        PopupBehaviour? message = null;
        Assert.True(SpinWait.SpinUntil(() => { Stage.Step(Frame); return (message = PanelHelper.GetPopup<IPopupConfirm>(autoSpawn: false)) is { IsOpened: true }; }, 5000));
        var words = new List<Label>();
        message!.Object.CollectInChildren(words);
        Assert.Contains(words, static label => label.Text.EndsWith("local.data.damaged-1"));
        Pass(8);
        // The game stays on the loading screen until the message is answered.
        Assert.Equal(Scenes.Loading, Stage.Scenes.Active.Name);
        Press(Key.Return);
        Pass(40);
        Assert.NotEqual(Scenes.Loading, Stage.Scenes.Active.Name);
    }

    private static void SignIn(AuthenticateResult expected)
    {
        AuthenticateResult? answer = null;
        CloudHelper.Authenticate(result => answer = result, timeout: 5);
        // Null means that no answer has come yet. The 5000 are real milliseconds, apart from the
        // game's time.
        Assert.True(SpinWait.SpinUntil(() => { Stage.Step(Frame); return answer != null; }, 5000));
        Assert.Equal(expected, answer);
    }

    private static void Load(float pause)
    {
        LayoutView view = Layout.Get("loading-screen").Build(new StageObject("canvas").Add<Canvas>().Transform);
        var controller = new LoadingController(view, skips: false) { IsPaused = true };
        // Holds the bar back, so that the start takes at least this long; 3 seconds are about 180
        // frames.
        for (float time = 0; time < pause; time += Frame)
            Move();
        bool isLoaded = false;
        controller.IsPaused = false;
        controller.Load(() => isLoaded = true);
        for (float time = 0; !isLoaded && time < 20; time += Frame)
            Move();
        Assert.True(isLoaded);

        void Move()
        {
            Stage.Step(Frame);
            controller.Update();
        }
    }

    /// <summary>A games service that asks players to sign in.</summary>
    private sealed class Stranger : IAccount
    {
        public string? UserId => null;

        /// <summary>
        /// The mode set for the games service decides the answer, so one account serves for both
        /// refusal and silence.
        /// </summary>
        public void SignIn(Action<bool> then) => Stage.Services.Answer(OutsideService.Games, then);
    }
}
