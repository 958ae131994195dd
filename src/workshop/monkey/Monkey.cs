/*
 * Turns random numbers into raw input and disturbances for the stage, a few or none per frame.
 * Play decides how busy the frame is, and Act picks each deed. Which fingers and keys are down is
 * remembered between frames, so that a touch can be moved or ended and a key released later.
 * Whoever hands the input to a sane player calls LetGo first, which ends what is still held. All
 * chance comes from one generator, so an added or reordered draw changes everything that a seed
 * does afterwards.
 */
namespace TootleTown.Workshop.Monkeys;

/// <summary>
/// Does what no player would: presses buttons and any other place, drags, types, turns the wheel, resizes and leaves the window, and
/// lets services refuse, be late or stay silent, in bursts with rests between them. The same seed does the same again.
/// </summary>
internal sealed class Monkey(int seed)
{
    private const int Fingers = 3;
    private const int LongestMood = 200;
    private const int DiaryLength = 12;

    private static readonly Key[] _keys = Enum.GetValues<Key>();
    private static readonly OutsideService[] _services = Enum.GetValues<OutsideService>();
    private static readonly AnswerMode[] _moods = Enum.GetValues<AnswerMode>();

    private readonly Random _random = new(seed);
    /// <summary>
    /// Where each finger is down, or null while it is up. Only Put changes it.
    /// </summary>
    private readonly Vector2?[] _fingers = new Vector2?[Fingers];
    private readonly HashSet<Key> _held = [];
    private readonly List<Control> _controls = [];
    /// <summary>
    /// The chance of a further deed within the same frame.
    /// </summary>
    private float _mood;
    private int _moodFrames;
    private bool _usesKeys;

    /// <summary>What it did last.</summary>
    public Queue<string> Diary { get; } = [];

    /// <summary>Whatever comes to its mind in one frame.</summary>
    public void Play()
    {
        // Keys lead into the same few popups again and again.
        if (--_moodFrames < 0)
            (_mood, _moodFrames, _usesKeys) = (0.9f * MathF.Pow(_random.NextSingle(), 3), _random.Next(LongestMood), _random.Next(3) == 0);
        // The third power keeps most moods calm: a draw of 0.5 gives a chance of about 0.11, and
        // even the highest stays below 0.9, or some nine deeds per frame on average. A mood lasts
        // 1 to 200 frames.
        while (_random.NextSingle() < _mood)
            Act();
    }

    public void LetGo()
    {
        for (int finger = 0; finger < Fingers; finger++)
            Lift(finger);
        // Reported directly and not through Press, so these releases stay out of the diary.
        foreach (Key key in _held)
            Stage.Input.ReportKey(key, false);
        _held.Clear();
    }

    private void Act()
    {
        switch (_random.Next(100))
        {
            case < 60:
            // Must stand before the key cases: a roll of 65 is a touch here, but Escape in a mood
            // that uses keys.
            case < 95 when !_usesKeys:
                Touch(_random.Next(Fingers));
                break;
            case < 70:
                Press(Key.Escape);
                break;
            case < 80:
                Press(Key.Return);
                break;
            case < 95:
                Press(Any(_keys));
                break;
            case < 97:
                Stage.Input.ReportScroll(new Vector2(0, _random.Next(-30, 31)));
                break;
            case < 98:
                Stage.Input.ReportText(((char)_random.Next(' ', '~')).ToString());
                break;
            case < 99:
                Note("resize");
                Stage.Screen.Resize(_random.Next(270, 2000), _random.Next(480, 2000));
                break;
            default:
                if (_random.Next(3) == 0)
                {
                    Upset(Any(_services), Any(_moods));
                    break;
                }
                Note("pause");
                Stage.Input.Cancel();
                Stage.Pause(true);
                Stage.Pause(false);
                break;
        }
    }

    private void Upset(OutsideService service, AnswerMode mood)
    {
        // The service stays in this mood until another draw hits it; LetGo doesn't set it back.
        Note($"{service} {mood}");
        Stage.Services[service] = mood;
    }

    private T Any<T>(T[] choice) => choice[_random.Next(choice.Length)];

    /// <summary>
    /// A finger that is up goes down. One that is down is lifted two times in three, else dragged
    /// by up to 200 each way, even beyond the window.
    /// </summary>
    private void Touch(int finger)
    {
        if (_fingers[finger] is not { } place)
            Put(finger, Choose(), TouchPhase.Began);
        else if (_random.Next(3) > 0)
            Lift(finger);
        else
            Put(finger, place + new Vector2(_random.Next(-200, 201), _random.Next(-200, 201)), TouchPhase.Moved);
    }

    private void Lift(int finger)
    {
        if (_fingers[finger] is { } place)
            Put(finger, place, TouchPhase.Ended);
    }

    private void Put(int finger, Vector2 place, TouchPhase phase)
    {
        Note($"{finger} {phase} {place.X:0},{place.Y:0}");
        _fingers[finger] = phase == TouchPhase.Ended ? null : place;
        Stage.Input.ReportTouch(finger, place, phase);
    }

    /// <summary>Something that can be pressed, or any place in the window.</summary>
    private Vector2 Choose()
    {
        var screen = new Vector2(Stage.Screen.Width, Stage.Screen.Height);
        _controls.Clear();
        foreach (StageObject root in Stage.Scenes.Active.Roots)
            if (root.ActiveSelf)
                root.CollectInChildren(_controls);
        if (_random.Next(3) > 0 && _controls.Count > 0 && Camera.Main is { } camera)
        {
            Vector3 control = _controls[_random.Next(_controls.Count)].Transform.Position;
            Vector2 place = camera.WorldToScreen(new Vector2(control.X, control.Y));
            // Clamping leaves only a place within the window unchanged; for a control outside it,
            // any place is drawn instead.
            if (Vector2.Clamp(place, Vector2.Zero, screen) == place)
                return place;
        }
        return new Vector2(_random.NextSingle(), _random.NextSingle()) * screen;
    }

    private void Press(Key key)
    {
        // Add fails if the key is already held, so each second press of the same key releases it.
        bool isDown = _held.Add(key);
        if (!isDown)
            _held.Remove(key);
        Note($"{key} {(isDown ? "down" : "up")}");
        Stage.Input.ReportKey(key, isDown);
    }

    private void Note(string what)
    {
        Diary.Enqueue(what);
        if (Diary.Count > DiaryLength)
            Diary.Dequeue();
    }
}
