using System.Reflection;
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>What the game's code asks for by name has to be there: files, elements of screens, sounds, effects, addresses.</summary>
internal static class CodeCheck
{
    /// <summary>The elements of all tables, also by what copies of a row call those within it: "name" for "place 4 name".</summary>
    private static readonly Lazy<HashSet<string>> _elements = new(static () =>
        [.. Layout.Names.SelectMany(static name => Layout.Get(name).Elements).SelectMany(static element => EndsOf(element.Name))]);

    private static readonly Lazy<SoundBook> _sounds = new(static () => new SoundBook(Assets.PathOf("sound")));

    /// <summary>Who is asked, what for, and whether they have it. The name is the first thing that they are given.</summary>
    private static readonly (Type Asked, string What, Func<string, bool> Exists)[] _names =
    [
        (typeof(Layout), "layouts/*.tsv: there is no table", Layout.Names.Contains),
        (typeof(PoolFactory), "layouts/*.tsv: there is no table", Layout.Names.Contains),
        (typeof(LayoutView), "layouts/*.tsv: no table has an element", static name => _elements.Value.Contains(name)),
        (typeof(Sound), "sound/clips.tsv: there is no sound", HasSound),
        (typeof(SoundManager), "sound/clips.tsv: there is no sound", HasSound),
        (typeof(SoundTracker), "sound/clips.tsv: there is no sound", HasSound),
        (typeof(Dictionary<SoundID, string>), "sound/clips.tsv: there is no sound", HasSound),
        (typeof(EffectFactory), "art/effects/effects.tsv: there is no effect", static name => name.Contains('/') || EffectTemplates.Exists(name)),
        (typeof(Addresses), "tables/addresses.txt: there is no line for", Addresses.Has),
    ];

    /// <summary>They ask whether there is such a thing, or give names themselves.</summary>
    private static readonly string[] _others = [nameof(LayoutView.Has), nameof(LayoutView.Elements), "AddLayer"];

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        foreach (CallReader.Call call in CallReader.Calls)
            if (call.Called is { DeclaringType: { } home } && !_others.Contains(call.Called.Name))
                foreach ((Type asked, string what, Func<string, bool> exists) in _names)
                    if (home == asked || home.DeclaringType == asked)
                        // In a list each stands behind its number.
                        foreach (string name in call.Given.ElementAtOrDefault(call.Called.Name == "set_Item" ? 1 : 0) ?? [])
                            proof.Try(() =>
                            {
                                if (!exists(name))
                                    proof.Faults.Add($"{what} '{name}': {call.Owner.Name} asks for it{(asked == typeof(LayoutView) ? FindMisspelt(name) : "")}");
                            });
        proof.Try(() => CheckOwnTables(proof));
        proof.Try(() => CheckFiles(proof));
        foreach (string table in Layout.Names.Where(static name => !CallReader.Words.Contains(name)))
            proof.Holds(false, $"layouts/{table}.tsv: nobody opens it");
        return proof.Faults.Distinct();
    }

    /// <summary>Who has a table, and looks at no view of others, finds all that it asks for there.</summary>
    private static void CheckOwnTables(Proof proof)
    {
        var tables = new Dictionary<Type, HashSet<string>>();
        foreach (CallReader.Call call in CallReader.Calls)
            if (call.Called?.DeclaringType is { } home && (home == typeof(Layout) || home.DeclaringType == typeof(PoolFactory)) && call.Given is [var names])
                foreach (string name in names)
                {
                    Type owner = home == typeof(Layout) ? call.Owner : call.Called.GetGenericArguments()[0];
                    (tables.TryGetValue(owner, out HashSet<string>? own) ? own : tables[owner] = []).Add(name);
                }
        HashSet<Type> guests = [.. CallReader.Calls
            .Where(static call => call.Called is MethodInfo { ReturnType: var answer } called && answer == typeof(LayoutView)
                && !called.DeclaringType!.IsAssignableFrom(call.Owner) && called.DeclaringType != typeof(Layout))
            .Select(static call => call.Owner)];
        foreach (CallReader.Call call in CallReader.Calls)
            if (call.Called?.DeclaringType == typeof(LayoutView) && !_others.Contains(call.Called.Name) && !guests.Contains(call.Owner)
                && tables.TryGetValue(call.Owner, out HashSet<string>? own))
                foreach (string name in call.Given.FirstOrDefault() ?? [])
                    proof.Holds(own.Any(table => Layout.Get(table).Elements.SelectMany(static element => EndsOf(element.Name)).Contains(name)),
                        $"layouts/{string.Join(" or ", own)}.tsv: there is no element '{name}': {call.Owner.Name} asks for it");
    }

    /// <summary>Words that begin with one of our folders are the name of a file there, or how several of them begin. Messages name a line behind it.</summary>
    private static void CheckFiles(Proof proof)
    {
        string[] files = [.. Assets.Files(""), .. Assets.Files("art").Select(static file => file["art/".Length..])];
        HashSet<string> folders = [.. files.Where(static file => file.Contains('/')).Select(static file => file[..file.IndexOf('/')])];
        var names = CallReader.Calls.Where(static call => call.Called == null).Select(static call => (call.Given[0][0], call.Owner));
        foreach ((string name, Type owner) in names.Distinct())
            if (name.IndexOf('/') is var end and > 0 && folders.Contains(name[..end]) && !name.Contains(' ') && name != EventAssetBundle.BedEdge)
                proof.Holds(Array.Exists(files, file => IsMeant(file, name.Split('{', ':')[0])), $"{name}: there is no such file: {owner.Name} asks for it");
    }

    private static bool IsMeant(string file, string name) =>
        file.StartsWith(name, StringComparison.Ordinal) && (file.Length == name.Length || name[^1] is '-' or '/' || file[name.Length] is '.' or '-' or '/');

    /// <summary>When none can be read at all, that is told once, with the sounds.</summary>
    private static bool HasSound(string name) => _sounds.Value.Find(name).Count > 0 || _sounds.Value.Clips.Count == 0;

    /// <summary>Where an element has nearly that name; nothing when none has.</summary>
    private static string FindMisspelt(string name) =>
        (from table in Layout.Names
         from element in Layout.Get(table).Elements
         where EndsOf(element.Name).Any(end => CountOtherLetters(end, name) <= 2)
         select $", and {Reading.PlaceOf($"layouts/{table}.tsv", element.Name)} has '{element.Name}'").FirstOrDefault("");

    private static int CountOtherLetters(string one, string other)
    {
        int missing = 0;
        foreach (char letter in other)
        {
            int place = one.IndexOf(letter);
            (one, missing) = place < 0 ? (one, missing + 1) : (one.Remove(place, 1), missing);
        }
        return missing + one.Length;
    }

    private static IEnumerable<string> EndsOf(string name)
    {
        string[] words = name.Split(' ');
        return Enumerable.Range(0, words.Length).Select(first => string.Join(' ', words[first..]));
    }
}
