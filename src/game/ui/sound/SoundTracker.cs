namespace Tesmer;

/// <summary>
/// Spreads out a sound that many things of a board ask for in the same moment: the first is heard at once, the others one
/// after another.
/// </summary>
public static class SoundTracker
{
    /// <summary>When each sound is free again. This time passes even while the game stands still.</summary>
    private static readonly Dictionary<SoundClip, float> _soundNextPlayTimes = [];

    private static readonly List<DelaySound> _delaySounds = [];
    private static int _id;

    static SoundTracker() => Stage.Closed += Clear;

    /// <summary>Plays a sound as soon as so many seconds have passed since its last turn.</summary>
    /// <returns>A number to stop it with while it waits; -1 when it does not.</returns>
    public static int PlaySound(string name, float delayStep)
    {
        if (Stage.Sound.Find(name) is not { } clip)
            return -1;
        float now = Stage.Time.UnscaledNow;
        float turn = MathF.Max(_soundNextPlayTimes.GetValueOrDefault(clip), now);
        _soundNextPlayTimes[clip] = turn + delayStep;
        if (turn == now)
        {
            Stage.Sound.Play(clip);
            return -1;
        }
        _delaySounds.Add(new DelaySound(++_id, turn - now, clip));
        return _id;
    }

    /// <summary>Takes back a sound that waits. The others keep their turns.</summary>
    public static void StopPlaySound(int id) => _delaySounds.RemoveAll(sound => sound.Id == id);

    /// <summary>Lets a frame pass for the sounds that wait.</summary>
    public static void Update()
    {
        for (int i = 0; i < _delaySounds.Count; i++)
        {
            DelaySound sound = _delaySounds[i];
            _delaySounds[i] = sound with { Delay = sound.Delay - Stage.Time.Delta };
            if (_delaySounds[i].Delay >= 0)
                continue;
            _delaySounds.RemoveAt(i--);
            Stage.Sound.Play(sound.Clip);
        }
    }

    public static void Clear()
    {
        _soundNextPlayTimes.Clear();
        _delaySounds.Clear();
        _id = 0;
    }

    private readonly record struct DelaySound(int Id, float Delay, SoundClip Clip);
}
