namespace Tesmer;

/// <summary>What the streets of a level are made of. A season may have its own.</summary>
internal sealed record StreetColors(Color Kerb, Color Joints, Color Front, Color FrontEdge, Color RoadEdge, Color BedRim, Color BedFront, Color Soil)
{
    private static readonly StreetColors _usual = Of("#FBF6EA", "#DCD3C2", "#6F7BA8", "#8D99C3", "#66729C", "#F6F1E6", "#7C88AE", "#35903F");
    private static readonly StreetColors _halloween = Of("#FFE3BC", "#F0A04A", "#5A4494", "#7C66B8", "#63559A", "#FFE3BC", "#4A3A82", "#3A2A76");
    private static readonly Color _shadowOnGrass = Color.Parse("#174A25");

    /// <summary>Land that is covered with grass.</summary>
    private static readonly string[] _meadows = ["map/background-meadow", "map/background-jungle"];

    /// <summary>Those of the level that is played.</summary>
    public static StreetColors Current
    {
        get
        {
            bool isHalloween = EventAssetBundle.Activated && SpecialEventManager.CurrentEventType == SpecialEventType.Halloween;
            bool isOnGrass = _meadows.Contains(UIFactory.GetMainGameBackground(GamePrefs.CurrentLevel).Name);
            return (isHalloween ? _halloween : _usual) with { Shadow = isOnGrass ? _shadowOnGrass : UIFactory.Ink };
        }
    }

    /// <summary>What the streets throw on the land.</summary>
    public Color Shadow { get; private init; }

    private static StreetColors Of(params string[] colors)
    {
        Color[] c = Array.ConvertAll(colors, Color.Parse);
        return new StreetColors(c[0], c[1], c[2], c[3], c[4], c[5], c[6], c[7]);
    }
}
