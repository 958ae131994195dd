using System.Collections.Concurrent;

namespace TootleTown.Engine;

/// <summary>
/// The stage: all objects, their time and everything around them. It is stepped frame by frame, by a window or by a test.
/// </summary>
/// <remarks>
/// One frame: input, fixed steps, first frames, tweens, frames, routines, late frames, drawing, end of the frame. What was
/// destroyed goes at the end, then a new scene comes. Everything here belongs to the main thread, except <see cref="Log"/> and <see cref="Post"/>.
/// </remarks>
public static class Stage
{
    private static readonly PhaseList _fixedSteps = new(Phases.FixedStep, Component.FixedStepCall);
    private static readonly PhaseList _frames = new(Phases.Frame, Component.FrameCall);
    private static readonly PhaseList _lateFrames = new(Phases.LateFrame, Component.LateFrameCall);
    private static readonly List<Component> _newcomers = [];
    private static readonly List<object> _doomed = [];
    private static readonly ConcurrentQueue<Action> _posted = [];

    public static Log Log { get; private set; } = new();
    public static Clock Time { get; private set; } = new();
    public static Chance Random { get; private set; } = new(0);
    public static SceneList Scenes { get; private set; } = new();
    public static Screen Screen { get; private set; } = new();
    public static Input Input { get; private set; } = new();
    public static Pointers Pointers { get; private set; } = new();
    public static Sound Sound { get; private set; } = new();

    /// <summary>The player's files.</summary>
    public static PlayerFolder PlayerFolder { get; private set; } = new(null);

    public static Preferences Preferences { get; private set; } = new(PlayerFolder);
    public static Web Web { get; private set; } = new();
    public static Device Device { get; internal set; } = new();
    public static Services Services { get; private set; } = new();

    /// <summary>The fonts; they outlive the stage, because loading them takes long.</summary>
    public static Fonts Fonts { get; } = new();

    /// <summary>The pictures; they outlive the stage, because loading them takes long.</summary>
    public static Pictures Pictures { get; } = new();

    internal static bool QuitAsked { get; private set; }

    internal static RoutineList Routines { get; private set; } = new();
    internal static TweenList Tweens { get; private set; } = new();
    internal static LayoutList Layouts { get; private set; } = new();
    internal static Scenery Scenery { get; private set; } = new();

    /// <summary>The program lost its player (true) or has them back (false).</summary>
    public static event Action<bool>? Paused;

    /// <summary>The program is about to end: the last moment to save.</summary>
    public static event Action? Quitting;

    /// <summary>Asked when the player wants to leave: false keeps the program open, for who has something to tell them first.</summary>
    public static Func<bool>? MayQuit { get; set; }

    /// <summary>Everything was cleared away: what is kept in static fields for one run of the game has to go too. Its listeners stay.</summary>
    public static event Action? Closed;

    /// <summary>Clears everything away and begins anew.</summary>
    /// <param name="seed">Begins the random numbers.</param>
    /// <param name="playerFolder">Where the player's files are; none for a folder that goes when the stage closes.</param>
    public static void Open(int seed, string? playerFolder = null)
    {
        Close();
        Log = new Log();
        Time = new Clock();
        Random = new Chance(seed);
        Scenes = new SceneList();
        Screen = new Screen();
        Input = new Input();
        Sound = new Sound();
        Routines = new RoutineList();
        Tweens = new TweenList();
        Layouts = new LayoutList();
        Scenery = new Scenery();
        Pointers = new Pointers();
        PlayerFolder = new PlayerFolder(playerFolder);
        Preferences = new Preferences(PlayerFolder);
        Web = new Web();
        Device = new Device();
        Services = new Services();
    }

    /// <summary>Destroys all objects and forgets all listeners but those of <see cref="Closed"/>.</summary>
    public static void Close()
    {
        Scenes.Clear();
        _newcomers.Clear();
        _doomed.Clear();
        Sound.Close();
        Pictures.Forget();
        Web.Close();
        PlayerFolder.Close();
        _posted.Clear();
        Paused = null;
        Quitting = null;
        MayQuit = null;
        QuitAsked = false;
        Closed?.Invoke();
    }

    /// <summary>Runs one whole frame.</summary>
    /// <param name="seconds">How long the frame takes.</param>
    /// <param name="display">Where it is drawn; none for a frame that nobody sees.</param>
    /// <exception cref="StageException">A component failed, and <see cref="Log.Strict"/> is set.</exception>
    public static void Step(float seconds, Display? display = null)
    {
        // Who is in a hurry is only shown the last of several moments. None is left out: nothing leaps, and what comes after the haste begins at its beginning.
        for (int moment = 1; moment < Time.Haste; moment++)
            StepOnce(seconds, isHasty: true, null);
        StepOnce(seconds, isHasty: false, display);
    }

    /// <summary>Hands work to the next frame, from any thread. It runs in the order in which it came.</summary>
    public static void Post(Action work) => _posted.Enqueue(work);

    /// <summary>Tells everybody that the player went away or came back.</summary>
    public static void Pause(bool paused)
    {
        Sound.Rest(paused);
        Tell(Paused, paused);
        if (paused)
            Preferences.Save();
    }

    /// <summary>Asks the window to close after this frame, as if the player had closed it.</summary>
    public static void AskToQuit() => QuitAsked |= MayQuit?.Invoke() != false;

    /// <summary>Tells everybody that the program ends.</summary>
    public static void Quit()
    {
        foreach (Delegate listener in Quitting?.GetInvocationList() ?? [])
            Guard((Action)listener);
        Preferences.Save();
    }

    /// <summary>Does something that can be done without: when it fails, the log says so and the program goes on. Any thread may call it.</summary>
    /// <returns>Whether it went well. If not, whoever wanted it goes on without.</returns>
    public static bool Try(Action call)
    {
        try
        {
            call();
            return true;
        }
        catch (Exception error)
        {
            Log.Error(error);
            return false;
        }
    }

    /// <summary>Reads something that can be done without.</summary>
    /// <param name="otherwise">Stands in for what can't be read.</param>
    public static T Try<T>(Func<T> read, T otherwise)
    {
        T found = otherwise;
        return Try(() => { found = read(); }) ? found : otherwise;
    }

    /// <summary>Does something without which the program can't go on: when it fails, the window tells the player and closes.</summary>
    public static void Need(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Fail(error);
        }
    }

    /// <summary>Calls a component's hook: a failure is reported, and the frame goes on.</summary>
    internal static void Guard(Component component, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception error)
        {
            string where = $"{component.GetType().Name} of '{component.Object}'";
            if (component.IsNeeded)
                Log.Fail(error, where);
            else
                Log.Error(error, where);
            component.Fail();
        }
    }

    /// <inheritdoc cref="Guard(Component, Action{Component})"/>
    internal static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Error(error);
        }
    }

    /// <summary>Takes in a component that begins to run.</summary>
    internal static void Enlist(Component component)
    {
        if (!component.Started)
            _newcomers.Add(component);
        Phases phases = PhaseTable.Of(component.GetType());
        if ((phases & Phases.FixedStep) != 0)
            _fixedSteps.Add(component);
        if ((phases & Phases.Frame) != 0)
            _frames.Add(component);
        if ((phases & Phases.LateFrame) != 0)
            _lateFrames.Add(component);
    }

    internal static void Doom(object subject) => _doomed.Add(subject);

    private static void Tell(Action<bool>? listeners, bool value)
    {
        foreach (Delegate listener in listeners?.GetInvocationList() ?? [])
            Guard(() => ((Action<bool>)listener)(value));
    }

    /// <returns>Whether there was anything to do.</returns>
    internal static bool RunPosted()
    {
        bool hasWork = !_posted.IsEmpty;
        // What is posted meanwhile waits for the next frame.
        for (int left = _posted.Count; left > 0 && _posted.TryDequeue(out Action? work); left--)
            Guard(work);
        return hasWork;
    }

    /// <param name="isHasty">Whether no time of the world passes.</param>
    private static void StepOnce(float seconds, bool isHasty, Display? display)
    {
        Time.Advance(seconds, isHasty);
        RunPosted();
        Services.Update();
        Preferences.Update();
        Pictures.Update();
        Sound.Update(Time);
        Input.BeginFrame();
        Pointers.Update();
        while (Time.TakeFixedStep())
        {
            Welcome();
            _fixedSteps.Run();
            Routines.RunMoment(Wait.FixedStep);
        }
        Welcome();
        Tweens.Run(Time);
        _frames.Run();
        Routines.RunFrame(Time.Delta);
        Welcome();
        _lateFrames.Run();
        Scenery.FitCanvases();
        Layouts.Update();
        if (display != null)
            Scenery.Draw(display);
        Routines.RunMoment(Wait.FrameEnd);
        Input.EndFrame();
        Bury();
        Scenes.ChangeIfAsked();
        Log.ThrowIfStrict();
    }

    /// <summary>Gives every component that is new and running its first frame.</summary>
    private static void Welcome()
    {
        // Newcomers may bring more newcomers.
        int kept = 0;
        for (int i = 0; i < _newcomers.Count; i++)
        {
            Component component = _newcomers[i];
            if (!component.Running || component.Started)
                continue;
            if (component.Object.Still)
            {
                _newcomers[kept++] = component;
                continue;
            }
            component.Started = true;
            Guard(component, Component.FirstFrameCall);
        }
        _newcomers.RemoveRange(kept, _newcomers.Count - kept);
    }

    private static void Bury()
    {
        for (int i = 0; i < _doomed.Count; i++)
        {
            if (_doomed[i] is StageObject subject)
                subject.DestroyNow();
            else if (_doomed[i] is Component { Gone: false } component)
                component.Object.Remove(component);
        }
        _doomed.Clear();
    }
}
