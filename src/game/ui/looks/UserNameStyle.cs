namespace Tesmer;

/// <summary>Writes a player's name as their season pass allows: plain, in silver or in gold.</summary>
public sealed class UserNameStyle : Component
{
    private static readonly TextLook _silver = new() { Face = Color.Parse("#8b9bd0"), Foot = Color.Parse("#55649f") };
    private static readonly TextLook _golden = new() { Face = Color.Parse("#f09a10"), Foot = Color.Parse("#a65500") };

    private TextLook? _plain;

    public void SetText(string name, UserNameType style)
    {
        Label label = Object.Get<Label>()!;
        _plain ??= label.Look;
        // Players may be called "<b>": a name is never read for marks.
        (label.Rich, label.Text) = (false, name);
        label.Look = style switch
        {
            UserNameType.Silver => _silver,
            UserNameType.Golden => _golden,
            _ => _plain,
        };
    }
}
