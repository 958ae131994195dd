/*
 * Holds the text of an SVG drawing and the size read from its first element, which the layout
 * needs before anything is drawn. The text is kept whole, since page names are hashed from it.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace TootleTown.Workshop.Baking;

/// <summary>An SVG file of the art.</summary>
internal sealed partial class ArtFile
{
    private const string ShadowMark = "id=\"shadow\"";

    public ArtFile(string path, string name)
    {
        (Name, Text) = (name, File.ReadAllText(path));
        Match size = SizeOf().Match(Text);
        if (!size.Success)
            throw new InvalidDataException($"{name}.svg: its first element tells no width and height");
        // Rounded up, so that a part of a pixel still gets room: 100.2 becomes 101.
        Width = (int)MathF.Ceiling(float.Parse(size.Groups[1].Value, CultureInfo.InvariantCulture));
        Height = (int)MathF.Ceiling(float.Parse(size.Groups[2].Value, CultureInfo.InvariantCulture));
    }

    /// <summary>Folder and file without its ending.</summary>
    public string Name { get; }

    public string Text { get; }

    public int Width { get; }

    public int Height { get; }

    public bool HasShadow => Text.Contains(ShadowMark);

    /// <summary>The drawing without its ground shadow.</summary>
    public string ShadowlessText()
    {
        XDocument drawing = XDocument.Parse(Text);
        // First throws when no element has this id, so ask HasShadow before.
        drawing.Descendants().First(element => element.Attribute("id")?.Value == "shadow").Remove();
        return drawing.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>
    /// Width must stand before height, and no '&gt;' may come before the svg tag, so an XML
    /// declaration ahead of it makes the match fail.
    /// </summary>
    [GeneratedRegex("""^[^>]*<svg[^>]*?\bwidth="([\d.]+)"[^>]*?\bheight="([\d.]+)""")]
    private static partial Regex SizeOf();
}
