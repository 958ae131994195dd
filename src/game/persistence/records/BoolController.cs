namespace Tesmer.SavedGame;

/// <summary>Written as 1 and 0; every number above 0 reads as yes.</summary>
public sealed class BoolController(string key, Merge<bool>? merge) : GenericController<bool>(key, false, merge)
{
    protected override string ToText(bool value) => value ? "1" : "0";

    protected override bool TryParse(string text, out bool value) => JsonHelper.Deserialize(text, out value);
}
