using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The demonstrations of elements, one after another: a click shows the next.</summary>
internal static class DemosPage
{
    public static void Build()
    {
        string[] names = [.. Assets.Files("demos", "*.txt").Select(file => System.IO.Path.GetFileNameWithoutExtension(file)).Order()];
        Show(names[0], closed: () => Next(1));

        void Next(int index) => Info.Play(new InfoController(names[index % names.Length]), () => Next(index + 1));
    }

    /// <summary>One of them, over an empty meadow.</summary>
    public static void Show(string name, Callback? closed = null)
    {
        GameStart.Load();
        new StageObject("Camera").Add<Camera>(camera => camera.Background = Color.Parse("#8fc46a"));
        new StageObject("Canvas").Add<Canvas>(canvas => canvas.SortingLayer = SortingLayer.UI);
        // It looks at the world through the camera, which wakes with its scene.
        Stage.Post(() => Info.Play(new InfoController(name), closed));
    }
}
