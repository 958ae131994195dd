using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>The addresses outside: each is one that the game asks for, and can be gone to.</summary>
internal static class AddressCheck
{
    private const string File = "tables/addresses.txt";

    /// <summary>They name something else: a mailbox, a key, places for films.</summary>
    private static readonly string[] _others = ["support", "location key", "rewarded video", "interstitial"];

    public static void Run(Proof proof)
    {
        HashSet<string> known = [];
        proof.Lines(File, (line, holds) =>
        {
            string[] parts = line.Split('=', 2);
            holds(parts.Length == 2, "has no '='");
            holds(Source.Names(parts[0]), $"nobody asks for '{parts[0]}'");
            holds(known.Add(parts[0]), $"there are two lines for '{parts[0]}'");
            holds(parts[^1] == "" || _others.Contains(parts[0]) || Uri.TryCreate(parts[^1], UriKind.Absolute, out Uri? address) && address.Scheme.StartsWith(Uri.UriSchemeHttp),
                $"'{parts[^1]}' is no address: write https://...");
            holds(parts[0] != "support" || parts[^1] == "" || parts[^1].Contains('@'), $"'{parts[^1]}' is no mailbox: write help@...");
        });
    }
}
