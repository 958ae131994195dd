namespace TootleTown.Engine;

/// <summary>What one file of movements holds. Its form is told in <c>assets/motion/curves.md</c>.</summary>
public sealed class MotionFile
{
    private static readonly MotionFile _still = new(new Dictionary<string, Curve>(), new Dictionary<string, CurveSet>(), ClipSet.Empty);
    private static readonly Library<MotionFile> _files = new(static name => Stage.Try(() => Parse(Assets.Text(name), name), _still));

    internal MotionFile(IReadOnlyDictionary<string, Curve> curves, IReadOnlyDictionary<string, CurveSet> sets, ClipSet clips) =>
        (Curves, Sets, Clips) = (curves, sets, clips);

    public IReadOnlyDictionary<string, Curve> Curves { get; }

    public IReadOnlyDictionary<string, CurveSet> Sets { get; }

    public ClipSet Clips { get; }

    /// <summary>Reads a file among the assets, for example "motion/clips/car.curves". Each is read once. One that can't be read moves nothing.</summary>
    public static MotionFile Load(string name) => _files.Get(name);

    /// <summary>Reads all files of a folder in the background.</summary>
    public static void ReadAhead(string folder) => _files.ReadAhead(Assets.Files(folder, "*.curves"));

    /// <summary>Reads movements from a text.</summary>
    /// <param name="name">Names the text in messages.</param>
    /// <exception cref="FormatException">The text is wrong; the message names it and the line.</exception>
    public static MotionFile Parse(string text, string name) => new MotionReader(name).Read(text);
}
