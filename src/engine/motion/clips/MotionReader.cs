/*
 * Turns a text into curves, sets and clips in one pass, choosing by the first word of each line
 * what it means. A block or track has no closing word: it ends when the next one begins or the
 * text does. Until then its keys, tracks and events gather in shared lists, and the actions in
 * _endTrack and _endBlock hold what is to be made of them. A reader serves one text, since names
 * and the line count are never reset.
 */
using System.Globalization;

namespace TootleTown.Engine;

/// <summary>Reads the text of a motion file line by line. An error names the file and the line.</summary>
internal sealed class MotionReader(string file)
{
    private readonly Dictionary<string, Curve> _curves = [];
    private readonly Dictionary<string, CurveSet> _sets = [];
    private readonly Dictionary<string, Clip> _clips = [];
    private readonly List<MotionTrack> _tracks = [];
    private readonly List<ClipEvent> _events = [];
    private readonly List<CurveKey> _keys = [];
    private int _line;
    private bool _inClip;

    /// <summary>Finishes the track that is being read; none between tracks.</summary>
    private Action? _endTrack;

    /// <summary>Finishes the curve, set or clip that is being read.</summary>
    private Action? _endBlock;

    public MotionFile Read(string text)
    {
        foreach (string line in text.Split('\n'))
        {
            _line++;
            // Splitting at white space also drops the carriage return that Windows line ends
            // leave.
            string[] words = line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0)
                Read(words);
        }
        // No line follows the last block to end it. Only now are all clips known, so a clip may go
        // on to one that stands further down.
        EndBlock();
        foreach (Clip clip in _clips.Values)
            if (clip.Then != null && !_clips.ContainsKey(clip.Then))
                throw Error($"clip {clip.Name} goes on to {clip.Then}, which is missing");
        return new MotionFile(_curves, _sets, new ClipSet(_clips.Values));
    }

    private void Read(string[] words)
    {
        switch (words[0])
        {
            // A curve is a lone track without a block around it, so it leaves _endBlock empty, and
            // BeginTrack refuses a track there.
            case "curve":
                string curve = BeginBlock(words, 2);
                _endTrack = () => Add(_curves, curve, EndCurve());
                break;
            case "set":
                string set = BeginBlock(words, 2);
                _endBlock = () => Add(_sets, set, new CurveSet(set, [.. _tracks]));
                break;
            case "clip":
                BeginBlock(words, int.MaxValue);
                BeginClip(words);
                break;
            case "track":
                BeginTrack(words);
                break;
            case "event":
                if (!_inClip || words.Length != 3)
                    throw Error("an event stands in a clip: event TIME NAME");
                _events.Add(new ClipEvent(Number(words[1]), words[2]));
                break;
            default:
                if (_endTrack == null)
                    throw Error($"'{words[0]}' stands outside a curve or track");
                _keys.Add(ReadKey(words));
                break;
        }
    }

    /// <summary>
    /// Ends the block before while _endBlock still holds its action; callers set their own only
    /// afterwards.
    /// </summary>
    private string BeginBlock(string[] words, int most)
    {
        EndBlock();
        if (words.Length < 2 || words.Length > most)
            throw Error($"a {words[0]} has one name");
        _inClip = words[0] == "clip";
        return words[1];
    }

    private void BeginClip(string[] words)
    {
        bool loop = false;
        bool keep = false;
        float blend = 0;
        string? then = null;
        for (int i = 2; i < words.Length; i++)
        {
            if (words[i] == "loop")
                loop = true;
            else if (words[i] == "keep")
                keep = true;
            else if (words[i] == "blend" && i + 1 < words.Length)
                blend = Number(words[++i]);
            else if (words[i] == "then" && i + 1 < words.Length)
                then = words[++i];
            else
                throw Error($"'{words[i]}' says nothing about a clip: loop, keep, blend SECONDS, then NAME");
        }
        // Runs when the clip ends, with its tracks and events complete. Both are copied, because
        // EndBlock clears the lists next. Events of equal time keep their order in the text.
        _endBlock = () =>
        {
            ClipEvent[] events = [.. _events.OrderBy(told => told.Time)];
            var clip = new Clip(words[1], [.. _tracks], events) { Loop = loop, Keep = keep, Blend = blend, Then = then };
            if (clip.Length == 0 && (loop || then != null))
                throw Error($"clip {clip.Name} has no length, so nothing can follow it");
            Add(_clips, clip.Name, clip);
        };
    }

    private void BeginTrack(string[] words)
    {
        // Comes first, so that the track before is already in _tracks when doubles are sought.
        EndTrack();
        if (_endBlock == null || words.Length != 3)
            throw Error("a track stands in a set or clip: track PATH PROPERTY");
        // TryParse also takes numbers: "3" would give LocalScaleY. Comparing the name with the
        // word refuses that.
        if (!Enum.TryParse(words[2], out MotionProperty property) || property.ToString() != words[2])
            throw Error($"'{words[2]}' is no property: {string.Join(", ", Enum.GetNames<MotionProperty>())}");
        if (_tracks.Exists(track => track.Path == words[1] && track.Property == property))
            throw Error($"{words[1]} {property} has two tracks");
        _endTrack = () => _tracks.Add(new MotionTrack(words[1], property, EndCurve()));
    }

    private CurveKey ReadKey(string[] words)
    {
        // For "0.5 1 hold" the count is 2, so the curve chooses the slopes; "0.5 1 0 0 hold"
        // counts 4 and brings its own.
        bool hold = words[^1] == "hold";
        int count = words.Length - (hold ? 1 : 0);
        if (count is not (2 or 4))
            throw Error("a key is TIME VALUE [IN OUT] [hold]");
        float time = Number(words[0]);
        // The first key must stand at exactly 0, each later one after its forerunner. Curve checks
        // the rise too, but its error would name no line.
        if (_keys.Count > 0 ? time <= _keys[^1].Time : time != 0)
            throw Error("times begin at 0 and rise");
        return count == 2 ? new CurveKey(time, Number(words[1]), hold) : new CurveKey(time, Number(words[1]), Number(words[2]), Number(words[3]), hold);
    }

    /// <summary>
    /// Empties _keys, so that the next track starts without these.
    /// </summary>
    private Curve EndCurve()
    {
        if (_keys.Count == 0)
            throw Error("the curve that ends here has no keys");
        var curve = new Curve([.. _keys]);
        _keys.Clear();
        return curve;
    }

    private void EndTrack()
    {
        _endTrack?.Invoke();
        _endTrack = null;
    }

    /// <summary>
    /// The track must end first: it adds itself to _tracks, which the block's action then copies.
    /// </summary>
    private void EndBlock()
    {
        EndTrack();
        _endBlock?.Invoke();
        _endBlock = null;
        _tracks.Clear();
        _events.Clear();
    }

    /// <summary>
    /// Names are unique within their kind only; a set and a clip may share one.
    /// </summary>
    private void Add<T>(Dictionary<string, T> known, string name, T value)
    {
        if (!known.TryAdd(name, value))
            throw Error($"the name {name} is used twice");
    }

    /// <summary>
    /// Refuses "NaN" and infinities, which TryParse accepts. A slope that is NaN would tell Curve
    /// to choose its own.
    /// </summary>
    private float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw Error($"'{word}' is no number");

    private FormatException Error(string message) => new($"{file}:{_line}: {message}");
}
