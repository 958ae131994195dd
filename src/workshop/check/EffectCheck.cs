using System.Globalization;

namespace TootleTown.Workshop.Checks;

/// <summary>Reads the effect table: its pictures exist, and effects last as long as their row says.</summary>
internal static class EffectCheck
{
    /// <summary>How far an effect may miss the time in its row.</summary>
    private const float Tolerance = 0.11f;

    public static IEnumerable<string> Run()
    {
        EffectTable table;
        try
        {
            table = EffectTable.Load("art/effects/effects.tsv");
        }
        catch (FormatException error)
        {
            return [error.Message];
        }
        var proof = new Proof();
        foreach (Effect effect in table.Effects)
        {
            foreach (string picture in effect.Emitters.SelectMany(emitter => emitter.Pictures))
                foreach (EffectDress dress in table.Dresses)
                    proof.Holds(Stage.Pictures.Exists(table.PictureOf(picture, dress)), $"{effect}: there is no picture '{table.PictureOf(picture, dress)}'");
            if (float.TryParse(effect.Whole, CultureInfo.InvariantCulture, out float whole) && effect.HasParticles)
                proof.Holds(MathF.Abs(LengthOf(effect) - whole) <= Tolerance, $"{effect} lasts {LengthOf(effect):0.##}, but should last {whole}");
        }
        return proof.Faults.Distinct();
    }

    private static float LengthOf(Effect effect) => effect.Emitters.Max(emitter => emitter.Start.To + emitter.Life.To);
}
