using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace TootleTown.Baking;

/// <summary>An SVG file of the art.</summary>
internal sealed partial class ArtFile
{
    private const string Folder = "art/";
    private const string Ending = ".svg";

    /// <param name="times">How many times as large as it is in the file.</param>
    /// <exception cref="InvalidDataException">It does not begin as such a file should.</exception>
    public ArtFile(string name, int times = 1)
    {
        (Name, Text, Times) = (name, Assets.Text(Folder + name + Ending), times);
        Match size = SizeOf().Match(Text);
        if (!size.Success)
            throw new InvalidDataException($"{File}: the file does not begin with <svg width=\"...\" height=\"...\"");
        Width = Number(size.Groups[1]) * times;
        Height = Number(size.Groups[2]) * times;
        if (times > 1)
            Text = $"{Text[..size.Groups[1].Index]}{Width}{Text[After(size.Groups[1])..size.Groups[2].Index]}{Height}{Text[After(size.Groups[2])..]}";
        HasUsualMargin = Text.Contains("viewBox=\"-20 -20 ");
        HasShadow = Text.Contains("id=\"shadow\"");
    }

    /// <summary>Folder and file without its ending.</summary>
    public string Name { get; }

    /// <summary>Among the assets.</summary>
    public string File => Folder + Name + Ending;

    public string Text { get; }

    public int Times { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The drawing keeps 20 free on every side, as most do.</summary>
    public bool HasUsualMargin { get; }

    /// <summary>A ground shadow is part of the drawing, so there is a second picture without it.</summary>
    public bool HasShadow { get; }

    public static IEnumerable<string> Names() => Assets.Files(Folder, "*" + Ending).Select(file => file[Folder.Length..^Ending.Length]);

    /// <exception cref="InvalidDataException">The file is no XML.</exception>
    public string TextWithoutShadow()
    {
        try
        {
            XDocument drawing = XDocument.Parse(Text);
            drawing.Descendants().First(element => element.Attribute("id")?.Value == "shadow").Remove();
            return drawing.ToString(SaveOptions.DisableFormatting);
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"{File}: {error.Message}");
        }
    }

    private static int After(Group group) => group.Index + group.Length;

    private static int Number(Group digits) => (int)MathF.Ceiling(float.Parse(digits.Value, CultureInfo.InvariantCulture));

    /// <summary>Drawing programs may write something before it, and "px" behind the numbers.</summary>
    [GeneratedRegex("""^(?:[^<]|<[?!])*<svg[^>]*?\swidth="([\d.]+)(?:px)?"[^>]*?\sheight="([\d.]+)""")]
    private static partial Regex SizeOf();
}
