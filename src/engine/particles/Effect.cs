namespace TootleTown.Engine;

/// <summary>A visual effect: emitters that play together, the first one lowest.</summary>
public sealed class Effect
{
    private readonly Dictionary<EffectDress, Outfit[]> _outfits = [];

    internal Effect(EffectTable table, string name, string use, string whole, string remark)
    {
        Table = table;
        Name = name;
        Use = use;
        Whole = whole;
        Remark = remark;
    }

    public string Name { get; }

    /// <summary>What it is for.</summary>
    public string Use { get; }

    /// <summary>How long it all takes, in words.</summary>
    public string Whole { get; }

    public string Remark { get; }

    /// <summary>Whether it shows anything by itself. Some effects are drawn by code, and only told of in the table.</summary>
    public bool HasParticles => Emitters.Count > 0;

    internal EffectTable Table { get; }

    internal List<Emitter> Emitters { get; } = [];

    /// <summary>The pictures and colours of each emitter in a dress; looked up once.</summary>
    internal Outfit[] Wear(EffectDress dress)
    {
        if (!_outfits.TryGetValue(dress, out Outfit[]? outfits))
            _outfits[dress] = outfits = [.. Emitters.Select(emitter => new Outfit(emitter, Table, dress))];
        return outfits;
    }

    public override string ToString() => Name;
}
