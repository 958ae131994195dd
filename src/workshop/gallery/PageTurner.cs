namespace TootleTown.Workshop.Pages;

/// <summary>Goes through the gallery with the arrow keys.</summary>
internal sealed class PageTurner : Component
{
    /// <summary>The scenes to go through.</summary>
    public string[] Pages { get; set; } = [];

    protected override void OnFrame()
    {
        int by = (Stage.Input.WentDown(Key.Right) ? 1 : 0) - (Stage.Input.WentDown(Key.Left) ? 1 : 0);
        if (by != 0)
            Stage.Scenes.Load(Pages[(Array.IndexOf(Pages, Stage.Scenes.Active.Name) + by + Pages.Length) % Pages.Length]);
    }
}
