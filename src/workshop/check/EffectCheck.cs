using System.Globalization;
using System.Reflection;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Reads the effect table: it has all that the game shows, its pictures exist, and effects last as long as their row says.</summary>
internal static class EffectCheck
{
    private const string File = "art/effects/effects.tsv";

    /// <summary>How far an effect may miss the time in its row.</summary>
    private const float Tolerance = 0.11f;

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        EffectTable table = EffectTable.Parse(Assets.Text(File), File);
        foreach (Effect effect in table.Effects)
        {
            foreach (EffectDress dress in table.Dresses)
                proof.Try(() => effect.Wear(dress), Reading.PlaceOf(File, effect.Name));
            foreach (string picture in effect.Emitters.SelectMany(emitter => emitter.Pictures))
                foreach (EffectDress dress in table.Dresses)
                    Holds(Stage.Pictures.Exists(table.PictureOf(picture, dress)), $"there is no picture '{table.PictureOf(picture, dress)}'");
            if (float.TryParse(effect.Whole, CultureInfo.InvariantCulture, out float whole) && effect.HasParticles)
                Holds(MathF.Abs(LengthOf(effect) - whole) <= Tolerance, $"lasts {LengthOf(effect):0.##}, but should last {whole}");

            void Holds(bool truth, string otherwise)
            {
                if (!truth)
                    proof.Faults.Add($"{Reading.PlaceOf(File, effect.Name)}: {effect.Name}: {otherwise}");
            }
        }
        MakeAll(EffectFactory.Instance);
        return proof.Faults.Distinct();
    }

    /// <summary>Makes each effect that the game shows: of those that the table lacks, the log is told.</summary>
    private static void MakeAll(EffectFactory factory)
    {
        foreach (PropertyInfo effect in typeof(EffectFactory).GetProperties())
            effect.GetValue(factory);
        foreach (SpecialCarType car in Enum.GetValues<SpecialCarType>())
            _ = (factory.GetDeploy(car), factory.GetSpawn(car));
        foreach (bool isHorizontal in (bool[])[false, true])
            _ = (factory.GetBench(isHorizontal ? Direction.Up : Direction.Left), factory.GetConcreteBarrierDamaged(isHorizontal), factory.GetObstacle1x2Damaged(isHorizontal));
    }

    private static float LengthOf(Effect effect) => effect.Emitters.Max(emitter => emitter.Start.To + emitter.Life.To);
}
