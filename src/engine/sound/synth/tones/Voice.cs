namespace TootleTown.Engine.Synthesis;

/// <summary>Turns a layer at one pitch into samples: makes its tone, filters it, shapes its loudness.</summary>
internal sealed class Voice(Palette palette)
{
    /// <summary>Moving pitches, filters and volumes are followed every so many samples.</summary>
    public const int Block = 32;

    private const double UsualHold = 0.3;

    /// <param name="detune">Semitones added to the note.</param>
    /// <param name="seed">Sounds made of chance differ when their seeds do.</param>
    public float[] Render(Note note, double detune, int seed)
    {
        double length = Duration(note.Layer, _ => note.Pitch.At(0, 1), note.Held).Length;
        return Render(note.Layer, time => note.Pitch.At(time, length) + detune, note.Held, length, seed);
    }

    /// <param name="pitch">The played note in semitones, as it moves over time.</param>
    /// <param name="held">How long the note is held when the layer does not say so itself.</param>
    /// <param name="longest">Nothing is heard of what lasts longer.</param>
    private float[] Render(Layer layer, Func<double, double> pitch, double? held, double longest, int seed)
    {
        (double length, double release) = Duration(layer, pitch, held);
        var samples = new float[(int)(Math.Max(0, Math.Min(length, longest)) * Recording.Rate)];
        if (palette.Find(layer.Source) is { } instrument)
            Play(samples, instrument, layer, pitch, held, seed);
        else if (layer.Source == "noise")
            Noise.Fill(samples, seed);
        else if (layer.Source == "string")
            PluckedString.Fill(samples, Pitch.ToHertz(pitch(0)), layer.Fade ?? PluckedString.UsualFade, layer.Bright);
        else if (layer.Source == "struck")
            StruckBody.Fill(samples, layer.Modes, pitch);
        else
            Oscillator.Fill(samples, Wave.Find(layer.Source), layer, pitch);

        Filter.Run(samples, FilterKind.Band, layer.Band, layer.Q, pitch);
        Filter.Run(samples, FilterKind.Low, layer.Low, layer.Q, pitch);
        Filter.Run(samples, FilterKind.High, layer.High, layer.Q, pitch);
        if (layer.Source == "noise")
            Noise.Even(samples);
        Envelope.Shape(samples, layer, release);
        return samples;
    }

    private void Play(float[] samples, Instrument instrument, Layer layer, Func<double, double> pitch, double? held, int seed)
    {
        double length = (double)samples.Length / Recording.Rate;
        foreach (Layer part in instrument.Parts)
        {
            float[] tone = Render(part, Follow(part, pitch, length), Held(layer, held), length - part.At, ++seed);
            Mix.Add(samples, tone, Mix.Gain(instrument.Level + part.Level), (int)(part.At * Recording.Rate));
        }
    }

    /// <summary>The pitch of an instrument's part while the instrument plays a note.</summary>
    private static Func<double, double> Follow(Layer part, Func<double, double> pitch, double length)
    {
        if (part.Pitches.Count == 0)
            return pitch;

        Glide own = part.Pitches[0][0];
        return own.IsRelative ? time => pitch(time) + own.At(time, length) : time => own.At(time, length);
    }

    /// <summary>Seconds until the sound is over, and how many of them are its release.</summary>
    private (double Length, double Release) Duration(Layer layer, Func<double, double> pitch, double? held)
    {
        Instrument? instrument = palette.Find(layer.Source);
        double rings = layer.Source switch
        {
            _ when instrument != null =>
                instrument.Parts.Max(part => part.At + Duration(part, Follow(part, pitch, 1), Held(layer, held)).Length),
            "struck" => layer.Modes.Max(mode => mode.Seconds) * StruckBody.Shortening(pitch(0)),
            "string" => layer.Fade ?? PluckedString.UsualFade,
            _ => double.PositiveInfinity,
        };

        // What dies away by itself rings on after its note, unless the layer has a release. Instruments end as their parts do.
        rings = Math.Min(rings, FadedOut(layer) ?? rings);
        bool isCut = layer.Release != null || instrument == null && (layer.For != null || double.IsInfinity(rings));
        double release = layer.Release ?? Envelope.UsualRelease;
        double end = (layer.For ?? held ?? UsualHold) + release;
        return isCut && end < rings ? (end, release) : (rings, Envelope.UsualAttack);
    }

    /// <summary>How long an instrument holds its parts: until its own release has ended.</summary>
    private static double? Held(Layer layer, double? held) => (layer.For ?? held) + (layer.Release ?? 0) ?? FadedOut(layer);

    private static double? FadedOut(Layer layer) => layer.Fade + (layer.Attack ?? 0);
}
