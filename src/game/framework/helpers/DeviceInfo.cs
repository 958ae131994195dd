namespace Tesmer;

/// <summary>What the game tells its server about the machine.</summary>
public sealed record DeviceInfo(string ID, Platform Platform)
{
    public override string ToString() => $"{{id=\"{ID}\", platform=\"{Platform}\"}}";
}
