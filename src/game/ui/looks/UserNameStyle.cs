namespace Tesmer;

/// <summary>Writes a player's name as their season pass allows: plain, in silver or in gold.</summary>
public sealed class UserNameStyle : Component
{
    // Metal shines: without a line around them such letters would fade on a bright ground.
    private static readonly TextLook _silver = new() { Face = Color.Parse("#d5deee"), Foot = Color.Parse("#66748f"), Outline = Color.Parse("#333f5e") };
    private static readonly TextLook _golden = new() { Face = Color.Parse("#ffd84f"), Foot = Color.Parse("#ec8a00"), Outline = Color.Parse("#7a3f12") };

    private TextLook? _plain;

    public void SetText(string name, UserNameType style)
    {
        Label label = Object.Get<Label>()!;
        _plain ??= label.Look;
        // Players may be called "<b>": a name is never read for marks.
        label.Rich = false;
        label.Text = label.Block.Shorten(name);
        label.Look = style switch
        {
            UserNameType.Silver => _silver,
            UserNameType.Golden => _golden,
            _ => _plain,
        };
    }
}
