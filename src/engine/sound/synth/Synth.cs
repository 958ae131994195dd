using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>Renders the notes of a sound or a piece of music to samples. The same text always gives the same samples.</summary>
internal sealed class Synth(Palette palette)
{
    /// <summary>No sample is louder than this, so that a few sounds at once still fit.</summary>
    public const float Ceiling = 0.7f;

    private const double RoomTail = 0.6;
    private const double EchoSide = 0.45;
    private const double WideDetune = 0.04;
    private const double LowestTone = 28;

    /// <summary>Deep tones would make the room boom.</summary>
    private const double LowestRoomTone = 220;

    /// <summary>A sound is over when it stays so far under its loudest sample.</summary>
    private const float Inaudible = 0.003f;

    private readonly Voice _voice = new(palette);

    private sealed record Stroke(float[] Samples, int At, float Left, float Right, float Room);

    /// <summary>Renders a piece as loud as its class asks.</summary>
    public Recording Render(Piece piece, LoudnessClass loudness)
    {
        Recording recording = Render(piece);
        float gain = Math.Min(Mix.Gain(loudness.Loudness - Loudness.Of(recording)), Ceiling / Math.Max(1e-6f, Peak(recording.Left, recording.Right)));
        for (int i = 0; i < recording.Length; i++)
        {
            recording.Left[i] *= gain;
            recording.Right[i] *= gain;
        }

        return recording;
    }

    /// <summary>Renders a piece with the levels that its layers ask for.</summary>
    internal Recording Render(Piece piece)
    {
        List<Stroke> strokes = [.. Strokes(piece)];
        bool loops = piece.Loop != null;
        bool hasRoom = strokes.Any(stroke => stroke.Room > 0);
        int length = piece.Loop is { } loop
            ? (int)Math.Round(loop * Recording.Rate)
            : strokes.Max(stroke => stroke.At + stroke.Samples.Length) + (int)((hasRoom ? RoomTail : 0) * Recording.Rate);

        float[] left = new float[length], right = new float[length], room = new float[hasRoom ? length : 0];
        foreach (Stroke stroke in strokes)
        {
            Mix.Add(left, stroke.Samples, stroke.Left, stroke.At, loops);
            Mix.Add(right, stroke.Samples, stroke.Right, stroke.At, loops);
            if (stroke.Room > 0)
                Mix.Add(room, stroke.Samples, stroke.Room, stroke.At, loops);
        }

        if (hasRoom)
        {
            RemoveBelow(LowestRoomTone, room, loops);
            AddRoom(room, left, right, loops);
        }

        RemoveBelow(LowestTone, left, loops);
        RemoveBelow(LowestTone, right, loops);
        if (!loops)
            (left, right) = Trim(left, right);

        return new Recording(left, right, loops);
    }

    /// <summary>Every note with its doubles and echoes. Equal notes are rendered once.</summary>
    private IEnumerable<Stroke> Strokes(Piece piece)
    {
        var rendered = new Dictionary<(Layer, Glide, double?, int, double), float[]>();
        foreach (Note note in piece.Notes)
        {
            double wide = note.Layer.Wide;
            foreach (double side in wide > 0 ? [-wide, wide] : new[] { 0.0 })
            {
                var key = (note.Layer, note.Pitch, note.Held, note.Seed, side);
                if (!rendered.TryGetValue(key, out float[]? samples))
                    rendered.Add(key, samples = _voice.Render(note, WideDetune * Math.Sign(side), side > 0 ? ~note.Seed : note.Seed));

                float gain = Mix.Gain(note.Layer.Level + note.Level) * (wide > 0 ? MathF.Sqrt(0.5f) : 1);
                foreach (Stroke stroke in Echoes(note, samples, gain, side, note.Layer.Room ?? piece.Room))
                    yield return stroke;
            }
        }
    }

    /// <summary>The stroke itself and what comes back of it, from alternate sides.</summary>
    private static IEnumerable<Stroke> Echoes(Note note, float[] samples, float gain, double side, double room)
    {
        Layer layer = note.Layer;
        double time = note.Time, pan = layer.Pan + side;
        do
        {
            double angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
            yield return new(samples, (int)(time * Recording.Rate), gain * (float)Math.Cos(angle), gain * (float)Math.Sin(angle), gain * (float)room);
            time += layer.EchoTime;
            gain *= (float)layer.EchoStrength;
            pan = layer.Pan + (pan > layer.Pan ? -EchoSide : EchoSide);
        }
        while (gain > Inaudible);
    }

    private static void AddRoom(float[] source, float[] left, float[] right, bool loops)
    {
        var room = new Room();
        if (loops)
        {
            float[] past = Past(source);
            room.Run(past, new float[past.Length], new float[past.Length]);
        }

        room.Run(source, left, right);
    }

    private static void RemoveBelow(double hertz, float[] samples, bool loops)
    {
        var filter = new Filter(FilterKind.High, 0.7);
        filter.Tune(hertz);
        if (loops)
            filter.Run(Past(samples));
        filter.Run(samples);
    }

    /// <summary>A loop has always been playing: this is what room and filter heard just before its start.</summary>
    private static float[] Past(float[] loop)
    {
        var past = new float[(int)(RoomTail * Recording.Rate)];
        int start = loop.Length - past.Length % loop.Length;
        for (int i = 0; i < past.Length; i++)
            past[i] = loop[(start + i) % loop.Length];
        return past;
    }

    private static (float[] Left, float[] Right) Trim(float[] left, float[] right)
    {
        float quiet = Inaudible * Peak(left, right);
        int length = left.Length;
        while (length > 1 && Math.Abs(left[length - 1]) < quiet && Math.Abs(right[length - 1]) < quiet)
            length--;

        int ramp = Math.Min(length, Recording.Rate / 50);
        for (int i = 0; i < ramp; i++)
        {
            left[length - 1 - i] *= (float)i / ramp;
            right[length - 1 - i] *= (float)i / ramp;
        }

        return (left[..length], right[..length]);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float Peak(float[] left, float[] right)
    {
        float peak = 0;
        for (int i = 0; i < left.Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        return peak;
    }
}
