using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Svg;

namespace TootleTown.Baking;

/// <summary>Finds what a drawing says in vain: whatever the drawer doesn't understand or find it leaves out without a word.</summary>
internal static partial class Misspelt
{
    /// <summary>Each with its line, such as "12: &lt;elipse&gt; is nothing that can be drawn".</summary>
    public static IEnumerable<string> FindIn(string drawing)
    {
        XElement root = XDocument.Parse(drawing, LoadOptions.SetLineInfo).Root!;
        HashSet<string> ids = [.. root.DescendantsAndSelf().Attributes("id").Select(id => id.Value)];
        SvgDocument understood = SvgDocument.FromSvg<SvgDocument>(drawing);
        bool isEmpty = !understood.Descendants().Any(element => element is SvgVisualElement and not SvgGroup);
        return FindIn(root, understood, ids).DefaultIfEmpty(isEmpty ? "1: there is nothing to see" : "").Where(fault => fault != "");
    }

    /// <param name="said">An element as it is written.</param>
    /// <param name="understood">The same as it is drawn.</param>
    private static IEnumerable<string> FindIn(XElement said, SvgElement understood, HashSet<string> ids)
    {
        int line = ((IXmlLineInfo)said).LineNumber;
        string name = said.Name.LocalName;
        string? lost = understood switch
        {
            SvgUnknownElement => "is nothing that can be drawn",
            SvgText => "isn't drawn: turn letters into paths",
            SvgImage image when image.Href?.StartsWith("data:") != true => "isn't found: put the picture itself into the drawing",
            { Display: "none" } => "is hidden",
            _ => null,
        };
        if (lost != null)
            yield return $"{line}: <{name}> {lost}";
        foreach (XAttribute attribute in said.Attributes())
        {
            (string key, string value) = (attribute.Name.LocalName, attribute.Value);
            if (attribute.IsNamespaceDeclaration || understood is SvgUnknownElement)
                continue;
            if (understood.CustomAttributes.ContainsKey(key))
                yield return $"{line}: {key} in <{name}> means nothing";
            else if (!understood.TryGetAttribute(key, out string read) && key != "href" || key == "d" && LettersOf(value) != LettersOf(read))
                yield return $"{line}: {key}=\"{value}\" in <{name}> can't be understood";
            if (Link().Match($"{key}={value}") is { Success: true } link && !ids.Contains(link.Groups[1].Value))
                yield return $"{line}: nothing here has the id '{link.Groups[1].Value}'";
        }
        foreach ((XElement inner, SvgElement read) in said.Elements().Zip(understood.Children))
            foreach (string fault in FindIn(inner, read, ids))
                yield return fault;
    }

    /// <summary>The commands of a line, each once where it is repeated, but for straight ways: these may follow a beginning without saying so.</summary>
    private static string LettersOf(string line) => Repeated().Replace(string.Concat(line.Where(letter => char.IsAsciiLetter(letter) && letter is not ('L' or 'l'))), "$1");

    [GeneratedRegex(@"(?:=url\(|^href=)#([^)]+)")]
    private static partial Regex Link();

    [GeneratedRegex(@"(.)\1+")]
    private static partial Regex Repeated();
}
