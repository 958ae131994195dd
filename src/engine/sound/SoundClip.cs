using TootleTown.Engine.Synthesis;

namespace TootleTown.Engine;

/// <summary>A sound that can be played: a line of the table of sounds, or one step of a line whose recipe is a series.</summary>
public sealed class SoundClip
{
    private volatile short[]? _samples;

    internal SoundClip(SoundLine line, string text, int step, bool loops)
    {
        Line = line;
        Text = text;
        Step = step;
        Loops = loops;
    }

    /// <summary>Its name in the table. The clips of a list share theirs.</summary>
    public string Name => Line.Name;

    /// <summary>Whether its end leads back into its start.</summary>
    public bool Loops { get; }

    internal SoundLine Line { get; }

    /// <summary>The name of its text, without folder and ending.</summary>
    internal string FileName => Path.GetFileNameWithoutExtension(Line.File);

    /// <summary>The recipe or score.</summary>
    internal string Text { get; }

    /// <summary>Its place in the series of its recipe.</summary>
    internal int Step { get; }

    /// <summary>What goes to the ears, left and right in turn; none until it is loaded. It comes from another thread.</summary>
    internal short[]? Samples
    {
        get => _samples;
        set => _samples = value;
    }

    /// <summary>How long it is when nobody hears it.</summary>
    internal int UsualFrames => (int)(Line.Seconds * Recording.Rate);

    /// <summary>Makes room. What still sounds keeps its samples.</summary>
    internal void LetGo() => _samples = null;

    public override string ToString() => Step == 0 ? Name : $"{Name} {Step + 1}";
}
