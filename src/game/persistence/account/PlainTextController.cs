namespace Tesmer.SavedGame;

/// <summary>A text as it is: other players read it, too.</summary>
internal sealed class PlainTextController(string key, Merge<string>? merge) : GenericController<string>(key, "", merge)
{
    protected override string ToText(string value) => value;

    protected override bool TryParse(string text, out string value)
    {
        value = text;
        return true;
    }
}
