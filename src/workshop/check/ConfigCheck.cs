/*
 * Checks the files under config in three passes: each must belong to a class derived directly from
 * SingletonTableAsset, its lines must keep two rules, and each such class must load through its
 * Instance.
 */
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Loads every configuration asset: a wrong line in one of its files is named.</summary>
internal static class ConfigCheck
{
    private static readonly string[] _neverNegative = ["Time", "Speed", "Delay"];

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        Type[] assets = [.. typeof(MainGameConfig).Assembly.GetTypes()
            .Where(type => type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(SingletonTableAsset<>))];
        foreach (string file in Assets.Files("config").Except(assets.SelectMany(AssetText.PathsOf).Select(AssetText.FileOf)))
            proof.Holds(false, $"{file}: there is no class of this name");
        foreach (string file in Assets.Files("config"))
        {
            var names = new HashSet<string>();
            proof.Lines(file, (line, holds) =>
            {
                string name = line.Split(' ')[0];
                holds(names.Add(name), $"there are two lines for {name}");
                // The minus counts anywhere behind a space, and the words are matched with their
                // case: "MoveSpeed 1 -2" fails, "Offset -2" passes.
                holds(!line.Contains(" -") || !_neverNegative.Any(name.Contains), $"{name} can't be less than nothing");
            });
        }
        // Instance is static and declared on the generic base, so reflection asks the base type
        // for it. Reading it is what loads the asset; the value itself isn't needed.
        foreach (Type asset in assets)
            proof.Try(() => asset.BaseType!.GetProperty(nameof(MainGameConfig.Instance))!.GetValue(null));
        return proof.Faults;
    }
}
