/*
 * Checks the services that carry the game from frame to frame: singletons, the manager's calls and
 * events, and the listeners for keys. A Singleton is made on demand and outlives scenes, while a
 * StaticSingleton only refers to an object that a scene already has. The manager collects work
 * from other threads and runs it in the next frame, and a listener that throws must not keep the
 * others from their turn. Most tests note what happened in a local list and compare it after
 * stepping frames.
 */
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Framework;

public sealed class ManagerTests : GameTest
{
    private sealed class Service : Singleton<Service>
    {
        public static int Awakened { get; set; }

        protected override void OnAwake() => Awakened++;
    }

    private sealed class SceneService : StaticSingleton<SceneService>;

    [Fact]
    public void AServiceIsMadeOnceAndOutlivesScenes()
    {
        // The counter is static and outlives a single test, so it starts from zero here.
        Service.Awakened = 0;
        Assert.False(Service.Active);
        Service service = Service.Instance;
        Assert.Same(service, Service.Instance);
        Stage.Scenes.Register("next", () => new StageObject("copy").Add<Service>());
        Stage.Scenes.Load("next");
        Pass(2);
        Assert.Same(service, Service.Instance);
        Assert.Equal(1, Service.Awakened);
        // The copy in the new scene has given way, without OnAwake having counted it, and the
        // surviving service is not among the scene's own roots.
        Assert.Empty(Stage.Scenes.Active.Roots);

        service.Object.DestroyNow();
        Assert.False(Service.Active);
        Assert.NotSame(service, Service.Instance);
    }

    [Fact]
    public void ASceneServiceGoesWithItsScene()
    {
        var first = new StageObject("first").Add<SceneService>();
        new StageObject("second").Add<SceneService>();
        Assert.Same(first, SceneService.Instance);
        first.Object.DestroyNow();
        // Unlike a Singleton, nothing new is made on demand, and the second object does not take
        // the place of the first.
        Assert.Null(SceneService.Instance);
    }

    [Fact]
    public void OtherThreadsHandTheirWorkOverInOrder()
    {
        var heard = new List<string>();
        Manager manager = Manager.Instance;
        manager.CallOnUpdate(() => heard.Add("own"));
        var thread = new Thread(() =>
        {
            Assert.Null(manager.CallOnUpdate(text => heard.Add(text), "posted"));
            // The thread's number is read when the action runs, not when it is handed over, so the
            // text shows which thread did the work.
            manager.DelayCall(0, () => heard.Add($"at once on {Environment.CurrentManagedThreadId}"));
        });
        thread.Start();
        // Waiting for the thread makes sure that both calls are handed over before the frame, and
        // that the empty list means they were held back.
        thread.Join();
        Assert.Empty(heard);
        Pass(1);
        // The call with a delay of 0 comes first although it was handed over last; the two update
        // calls keep their order.
        Assert.Equal([$"at once on {Environment.CurrentManagedThreadId}", "own", "posted"], heard);
    }

    [Fact]
    public void EverybodyHearsOfAPauseEvenWhenSomebodyFails()
    {
        var heard = new List<string>();
        void Fail() => throw new InvalidOperationException("disk full");
        void Save() => heard.Add("saved");
        void Resume() => heard.Add("back");
        _ = Manager.Instance;
        Manager.onApplicationPause += Fail;
        Manager.onApplicationPause += Save;
        Manager.onApplicationResume += Resume;
        try
        {
            // A resume without a pause before it is not announced, and neither is the second of
            // two resumes below.
            Stage.Pause(false);
            Assert.Empty(heard);
            Stage.Pause(true);
            Stage.Pause(false);
            Stage.Pause(false);
            Assert.Equal(["saved", "back"], heard);
            // The failure in Fail did not stop Save, but it is not lost: it surfaces in the next
            // step.
            Assert.Throws<StageException>(() => Stage.Step(0.1f));
        }
        finally
        {
            // The events are static, so the handlers are taken off even when an assertion fails;
            // otherwise Fail would stay subscribed.
            Manager.onApplicationPause -= Fail;
            Manager.onApplicationPause -= Save;
            Manager.onApplicationResume -= Resume;
        }
    }

    [Fact]
    public void WhatFailsInAFrameKeepsNobodyFromTheirTurn()
    {
        var heard = new List<string>();
        GameStart.Load();
        new StageObject("popup").Add<KeyListener>().UpdateKeyCallback = () => throw new InvalidOperationException("keys");
        Manager.onUpdate += () => throw new InvalidOperationException("listener");
        Manager.onUpdate += () => heard.Add("frame");
        GamePrefs.Coins += 7;
        // Two callbacks throw on purpose, and the test has to go on after their frames.
        Stage.Log.Strict = false;
        Pass(1);
        Assert.Equal(["frame"], heard);
        // The changed coins must still reach the player's folder. Each try runs a staged second,
        // and the limit of five seconds is real time, because the file may appear later than the
        // frame that asked for it.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Pass(8);
            return Stage.PlayerFolder.Read(GameDataManager.Filename) != null;
        }, 5000));
    }

    [Fact]
    public void TheLastListenerHearsTheKeys()
    {
        var heard = new List<string>();
        KeyListener Listen(string name)
        {
            var listener = new StageObject(name).Add<KeyListener>();
            listener.UpdateKeyCallback = () => heard.Add(name);
            return listener;
        }

        (KeyListener a, KeyListener b, KeyListener c) = (Listen("a"), Listen("b"), Listen("c"));
        // Removing a listener from the middle must not disturb the last one: c hears the first
        // update, then a the second. The third update finds no listener and must pass quietly.
        b.Object.DestroyNow();
        KeyManager.Update();
        c.Object.DestroyNow();
        KeyManager.Update();
        a.Object.DestroyNow();
        KeyManager.Update();
        Assert.Equal(["c", "a"], heard);
    }
}
