namespace TootleTown.Engine;

/// <summary>Plays clips on the objects below its own. It bends the pose in which they stood when it played its first one.</summary>
/// <remarks>It moves everything in the late part of a frame, so what was asked for in a frame can be seen in it.</remarks>
public sealed class Animator : Component
{
    private const int Endless = -1;

    private readonly Pose _pose = new();
    private readonly List<(string Event, Action Listener)> _listeners = [];
    private string? _trigger;
    private Action? _completed;

    /// <summary>Counts the clips that were begun: tells whether a listener began another one.</summary>
    private int _turn;

    /// <summary>The turn whose clip the pose follows.</summary>
    private int _followed;

    private int _roundsLeft;
    private int _nextEvent;
    private float _time;
    private float _blend;
    private float _blended;
    private bool _fresh;
    private int _shownSince;

    /// <summary>The clips that it can play.</summary>
    public ClipSet Clips { get; set; } = ClipSet.Empty;

    /// <summary>Where the object faces: 0 right, 1 up, 2 left, 3 down. Triggers choose the vertical clip by it.</summary>
    public int Direction { get; set; }

    /// <summary>How fast the clips run: 1 as they were made, 0 not at all.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Lets time stand still, whatever the speed.</summary>
    public bool Paused { get; set; }

    /// <summary>Runs on real time, also while the game's time is stretched or stands still.</summary>
    public bool Unscaled { get; set; }

    /// <summary>The clip that plays, or the last one that did.</summary>
    public Clip? Current { get; private set; }

    /// <summary>Whether the current clip has played as often as it should; never true for an endless one.</summary>
    public bool Finished { get; private set; }

    /// <summary>Whether the pose is still on its way into the current clip.</summary>
    public bool Blending => _blended < _blend;

    /// <summary>The length of a clip in seconds; 0 when there is none of that name.</summary>
    public float LengthOf(string clip) => Clips.Find(clip)?.Length ?? 0;

    /// <summary>Asks for a clip. It begins with the animator's next frame; the last request wins, one without a clip does nothing.</summary>
    public void Trigger(string clip) => _trigger = clip;

    /// <summary>Plays a clip at once, whatever way the object faces.</summary>
    /// <param name="times">How often; 0 as the clip says, less for ever.</param>
    /// <param name="from">Where it begins, in parts of its length. With <see cref="Speed"/> 0 it is led by hand this way.</param>
    /// <param name="completed">Called once, after the last time; for an endless clip, when the pose has come into it.</param>
    /// <returns>Whether there is such a clip.</returns>
    public bool Play(string clip, int times = 0, float from = 0, Action? completed = null)
    {
        _trigger = null;
        if (Clips.Find(clip) is not { } found)
            return false;
        Begin(found, times, completed);
        _time = found.Length * Math.Clamp(from, 0, 1);
        while (_nextEvent < found.Events.Count && found.Events[_nextEvent].Time < _time)
            _nextEvent++;
        return true;
    }

    /// <summary>Calls a listener whenever a clip comes to an event of this name.</summary>
    public void Listen(string name, Action listener) => _listeners.Add((name, listener));

    protected override void OnEnable() => _shownSince = Stage.Time.Frame;

    protected override void OnLateFrame()
    {
        if (_trigger != null)
        {
            Clip? asked = Clips.Find(_trigger);
            _trigger = null;
            if (asked != null)
                Begin(Direction is 1 or 3 ? Clips.Upright(asked) : asked, 0, null);
        }
        if (Current == null || (Finished && !Blending))
            return;
        // The first frame shows the clip's first moment.
        if (!_fresh && !Paused)
            Advance(Speed * (Unscaled ? Stage.Time.UnscaledDelta : Stage.Time.Delta));
        _fresh = false;
        Show();
    }

    private void Begin(Clip clip, int times, Action? completed)
    {
        Current = clip;
        _completed = completed;
        Finished = false;
        _fresh = true;
        (_time, _nextEvent, _blended) = (0, 0, 0);
        _roundsLeft = times > 0 ? times : times < 0 || clip.Loop ? Endless : 1;
        // An object that has just appeared was nowhere before.
        _blend = _turn == 0 || _shownSince == Stage.Time.Frame ? 0 : clip.Blend;
        _turn++;
    }

    private void Advance(float seconds)
    {
        int turn = _turn;
        _blended += seconds;
        if (_roundsLeft == Endless)
        {
            if (!Blending)
                Complete();
            if (Current!.Length == 0)
                return;
        }
        while (turn == _turn && !Finished && seconds > 0)
        {
            float left = _time + seconds - Current!.Length;
            _time = Math.Min(_time + seconds, Current.Length);
            seconds = left;
            Tell();
            if (turn == _turn && left >= 0)
                EndRound(left);
        }
    }

    private void EndRound(float left)
    {
        if (_roundsLeft == Endless || --_roundsLeft > 0)
        {
            (_time, _nextEvent) = (0, 0);
            return;
        }
        Finished = true;
        Show();
        int turn = _turn;
        Complete();
        if (turn != _turn || Current!.Then == null)
            return;
        Begin(Clips.Find(Current.Then)!, 0, null);
        _fresh = false;
        Advance(left);
    }

    private void Complete()
    {
        Action? completed = _completed;
        _completed = null;
        completed?.Invoke();
    }

    /// <summary>Reports the events up to now, each once.</summary>
    private void Tell()
    {
        int turn = _turn;
        while (turn == _turn && _nextEvent < Current!.Events.Count && Current.Events[_nextEvent].Time <= _time)
        {
            string name = Current.Events[_nextEvent++].Name;
            Show();
            for (int i = 0; i < _listeners.Count; i++)
                if (_listeners[i].Event == name)
                    _listeners[i].Listener();
        }
    }

    private void Show()
    {
        // Only now: a clip that was asked for while its object was built finds all of it.
        if (_followed != _turn)
            _pose.Follow(Current!, Clips, Transform);
        _followed = _turn;
        _pose.Show(_time, Blending ? _blended / _blend : 1);
    }
}
