namespace Tesmer;

/// <summary>What the streets of a level are made of. A season may have its own.</summary>
internal sealed record StreetColors(Color Kerb, Color Joints, Color Front, Color FrontEdge, Color RoadEdge, Color BedRim, Color BedFront, Color Soil)
{
    private static readonly StreetColors _usual = Of("#FBF6EA", "#DCD3C2", "#6F7BA8", "#8D99C3", "#66729C", "#F6F1E6", "#7C88AE", "#35903F");
    private static readonly StreetColors _halloween = Of("#FFE3BC", "#F0A04A", "#5A4494", "#7C66B8", "#63559A", "#FFE3BC", "#4A3A82", "#3A2A76");

    /// <summary>Those of the season's dress, or the usual ones.</summary>
    public static StreetColors Current =>
        EventAssetBundle.Activated && SpecialEventManager.CurrentEventType == SpecialEventType.Halloween ? _halloween : _usual;

    private static StreetColors Of(params string[] colors)
    {
        Color[] c = Array.ConvertAll(colors, Color.Parse);
        return new StreetColors(c[0], c[1], c[2], c[3], c[4], c[5], c[6], c[7]);
    }
}
