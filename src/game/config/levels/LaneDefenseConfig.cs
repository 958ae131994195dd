namespace Tesmer;

/// <summary>The looks of the lane defence, a game that no menu leads to. Who brings it back sets them.</summary>
public sealed class LaneDefenseConfig : SingletonTableAsset<LaneDefenseConfig>
{
    public Template? WaveTextBlueprint { get; set; }

    public Template? LeftBarBlueprint { get; set; }

    public Template? RightBarBlueprint { get; set; }

    public Template? LineBlueprint { get; set; }
}
