using Tesmer;

namespace TootleTown.Workshop.Journeys;

/// <summary>A button that a finger reaches.</summary>
/// <param name="Place">In pixels of the view.</param>
internal sealed record PressableButton(StageObject Object, Vector2 Place)
{
    public string Name => Object.Name;

    /// <summary>Whether its element has this name, or it shows this text in English, whatever the player's language is.</summary>
    public bool Matches(string name) => Is(Name, name) || Shows(name);

    /// <summary>Whether it belongs to a thing of this name: copies of a pattern have their own names, the buttons in them haven't.</summary>
    public bool IsIn(string name) => Object.Transform.Parent is { } parent && Is(parent.Object.Name, name);

    private bool Shows(string text)
    {
        var texts = new List<IText>();
        Object.CollectInChildren(texts);
        return texts.Any(shown => Is(Sight.Plain(shown), text) || (shown as Component)?.Object.Get<SetupText>() is { } written && Is(Sight.Plain(written.English), text))
            || texts.Count > 1 && Is(string.Join(" ", texts.Select(static shown => Sight.Plain(shown))), text);
    }

    private static bool Is(string text, string name) => text.Equals(name, StringComparison.OrdinalIgnoreCase);
}
