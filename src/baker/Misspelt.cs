using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Svg;

namespace TootleTown.Baking;

/// <summary>Finds what a drawing says in vain: whatever the drawer doesn't understand or find it leaves out without a word.</summary>
internal static partial class Misspelt
{
    /// <summary>Attributes that say nothing of what is seen. Drawing programs write them.</summary>
    private static readonly string[] _notes = ["xmlns", "version", "baseProfile", "class", "data-name"];

    /// <summary>The ways in which drawing programs hide a layer.</summary>
    private static readonly (string Key, string Value)[] _hidden = [("display", "none"), ("visibility", "hidden"), ("opacity", "0")];

    /// <summary>Each with its line, such as "12: &lt;elipse&gt; is nothing that can be drawn".</summary>
    /// <param name="forBrowser">Browsers draw it, not the build: they have letters.</param>
    public static IEnumerable<string> FindIn(string drawing, bool forBrowser = false)
    {
        XElement root = XDocument.Parse(drawing, LoadOptions.SetLineInfo).Root!;
        HashSet<string> ids = [.. root.DescendantsAndSelf().Attributes("id").Select(id => id.Value)];
        SvgDocument understood = SvgDocument.FromSvg<SvgDocument>(drawing);
        bool isEmpty = !understood.Descendants().Any(element => element is SvgVisualElement and not SvgGroup);
        return FindIn(root, understood, ids, forBrowser).DefaultIfEmpty(isEmpty ? "1: there is nothing to see" : "").Where(fault => fault != "");
    }

    /// <param name="said">An element as it is written.</param>
    /// <param name="understood">The same as it is drawn.</param>
    private static IEnumerable<string> FindIn(XElement said, SvgElement understood, HashSet<string> ids, bool forBrowser)
    {
        int line = ((IXmlLineInfo)said).LineNumber;
        string name = said.Name.LocalName;
        string? lost = understood switch
        {
            SvgUnknownElement => "is nothing that can be drawn",
            SvgText when !forBrowser => "isn't drawn: turn letters into paths",
            SvgImage image when image.Href?.StartsWith("data:") != true => "isn't found: put the picture itself into the drawing",
            _ => Array.Exists(_hidden, way => understood.TryGetAttribute(way.Key, out string read) && read == way.Value) ? "is hidden" : null,
        };
        if (lost != null)
            yield return $"{line}: <{name}> {lost}";
        foreach ((string key, string value) in understood is SvgUnknownElement or NonSvgElement ? [] : LooksOf(said))
        {
            if (understood.CustomAttributes.ContainsKey(key))
                yield return $"{line}: {key} in <{name}> means nothing";
            else if (!understood.TryGetAttribute(key, out string read) && key != "href" || key == "d" && LettersOf(value) != LettersOf(read))
                yield return $"{line}: {key}=\"{value}\" in <{name}> can't be understood";
            if (Link().Match($"{key}={value}") is { Success: true } link && !ids.Contains(link.Groups[1].Value))
                yield return $"{line}: nothing here has the id '{link.Groups[1].Value}'";
        }
        foreach ((XElement inner, SvgElement read) in said.Elements().Zip(understood.Children))
            foreach (string fault in FindIn(inner, read, ids, forBrowser))
                yield return fault;
    }

    /// <summary>What an element says of its looks, in attributes or in its style. What a program adds in words of its own is for that program.</summary>
    private static IEnumerable<(string Key, string Value)> LooksOf(XElement said) =>
        from attribute in said.Attributes()
        let key = attribute.Name.LocalName
        where !_notes.Contains(key) && (attribute.Name.NamespaceName == "" || key == "href")
        from look in key == "style" ? attribute.Value.Split(';').Select(static part => part.Split(':', 2)).Where(static part => part.Length == 2) : [[key, attribute.Value]]
        select (look[0].Trim(), look[1].Trim());

    /// <summary>The commands of a line, each once where it is repeated, but for straight ways: these may follow a beginning without saying so.</summary>
    private static string LettersOf(string line) => Repeated().Replace(string.Concat(line.Where(letter => char.IsAsciiLetter(letter) && letter is not ('L' or 'l'))), "$1");

    [GeneratedRegex(@"(?:=url\(|^href=)#([^)]+)")]
    private static partial Regex Link();

    [GeneratedRegex(@"(.)\1+")]
    private static partial Regex Repeated();
}
