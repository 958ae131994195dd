namespace TootleTown.Engine.Synthesis;

/// <summary>The text of a sound. Every line is a layer; a few lines speak of the whole sound.</summary>
internal sealed class Recipe
{
    /// <summary>Sounds made of chance come in so many variations before they repeat.</summary>
    internal const int Variations = 4;

    private readonly List<string> _layers = [];
    private readonly int[] _series = [0];
    private readonly double? _loop;
    private readonly double _room;

    public Recipe(string text)
    {
        foreach (string line in Words.Lines(text))
        {
            (string first, string rest) = Words.SplitFirst(line);
            switch (first)
            {
                case "loop": _loop = Words.Number(rest); break;
                case "room": _room = Words.Number(rest); break;
                case "series": _series = [.. Words.Split(rest).Select(int.Parse)]; break;
                default: _layers.Add(line); break;
            }
        }
    }

    /// <summary>Whether its end leads back into its start.</summary>
    public bool Loops => _loop != null;

    /// <summary>How many sounds the recipe makes: one, or the steps of a series.</summary>
    public int Count => _series.Length;

    /// <summary>The notes of the sound, or of one step of the series.</summary>
    public Piece Read(int step = 0)
    {
        var notes = new List<Note>();
        for (int line = 0; line < _layers.Count; line++)
        {
            var layer = new Layer(_layers[line], _series[step]);
            List<Glide[]> strokes = layer.Pitches.Count > 0 ? layer.Pitches : [[Glide.A4]];
            double time = layer.At, gap = layer.Every, level = 0;
            for (int stroke = 0; stroke < layer.Repeat * strokes.Count; stroke++)
            {
                foreach (Glide pitch in strokes[stroke % strokes.Count])
                    notes.Add(new(layer, pitch, time, null, level, line * Variations + stroke % Variations));
                time += gap;
                gap *= layer.EveryFactor;
                level += layer.Each;
            }
        }

        return new(notes, _loop, _room);
    }
}
