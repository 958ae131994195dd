using System.Reflection;

namespace Tesmer;

/// <summary>
/// The text form of configuration. Each line changes one value: its name, then its parts with blanks between them, in the order
/// in which the value's constructor takes them. "#" begins a remark.
/// </summary>
/// <example>CarDeploySpeed 30 0.15 0.25   # units a second, shortest and longest time</example>
internal static class AssetText
{
    /// <summary>How a part is read that is one word; none when the word doesn't say it.</summary>
    private static readonly Dictionary<Type, Func<string, object?>> _words = new()
    {
        [typeof(string)] = word => word,
        [typeof(bool)] = word => bool.TryParse(word, out bool value) ? value : null,
        [typeof(int)] = word => ExtensionMethods.TryParse(word, out int value) ? value : null,
        [typeof(float)] = word => ExtensionMethods.TryParse(word, out float value) && float.IsFinite(value) ? value : null,
        [typeof(Color)] = word => Color.TryParse(word, out Color value) ? value : null,
    };

    /// <summary>Where the text of a class may lie among the assets. The first one that is there counts: that of the variant.</summary>
    public static string[] PathsOf(Type type) => [VersionConfigs.GetResourcePath(type), type.Name];

    public static string FileOf(string path) => $"config/{path}.txt";

    /// <param name="file">Names the text in messages.</param>
    /// <exception cref="FormatException">A line is wrong; the message names the file and the line.</exception>
    public static void Read(object asset, string text, string file)
    {
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] words = line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0)
                continue;
            try
            {
                Set(asset, words[0], words[1..]);
            }
            catch (FormatException error)
            {
                throw new FormatException($"{file}:{number}: {error.Message}");
            }
        }
    }

    /// <summary>Changes one value.</summary>
    /// <param name="name">The property's name; capitals don't matter.</param>
    /// <exception cref="FormatException">There is no such value, or the words don't make one.</exception>
    public static void Set(object asset, string name, params string[] words)
    {
        PropertyInfo property = FindProperty(asset, name) ?? throw new FormatException(NoValue(asset, name));
        var parts = new Queue<string>(words);
        object value = Make(property.PropertyType, parts);
        if (parts.Count > 0)
            throw new FormatException($"{name} ends before '{parts.Peek()}'");
        property.SetValue(asset, value);
    }

    /// <summary>Gives each curve and each set of a motion file to the value of its name. What can't be read costs only itself.</summary>
    /// <param name="file">For example "motion/config.curves".</param>
    public static void Take(object asset, string file) => Stage.Try(() =>
    {
        MotionFile motion = MotionFile.Load(file);
        foreach ((string name, Curve curve) in motion.Curves)
            Give(name, curve);
        foreach ((string name, CurveSet set) in motion.Sets)
            Give(name, PropertyCurve.CreateList(set));

        void Give(string name, object value) => Stage.Try(() =>
        {
            if (FindProperty(asset, name) is not { } property)
                throw new FormatException($"{file}: {NoValue(asset, name)}");
            property.SetValue(asset, value);
        });
    });

    private static PropertyInfo? FindProperty(object asset, string name) =>
        asset.GetType().GetProperty(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase) is { CanWrite: true } property ? property : null;

    private static string NoValue(object asset, string name) => $"{asset.GetType().Name} has no value '{name}'";

    private static object Make(Type type, Queue<string> parts)
    {
        if (!type.IsEnum && !_words.ContainsKey(type))
        {
            ConstructorInfo constructor = type.GetConstructors().MaxBy(known => known.GetParameters().Length)!;
            return constructor.Invoke(Array.ConvertAll(constructor.GetParameters(), part => Make(part.ParameterType, parts)));
        }
        if (!parts.TryDequeue(out string? word))
            throw new FormatException($"a {NameOf(type)} is missing");
        object? value = type.IsEnum ? Enum.IsDefined(type, word) ? Enum.Parse(type, word) : null : _words[type](word);
        return value ?? throw new FormatException($"'{word}' is no {NameOf(type)}");
    }

    private static string NameOf(Type type) => type == typeof(float) ? "number" : type == typeof(int) ? "whole number" : type.Name;
}
