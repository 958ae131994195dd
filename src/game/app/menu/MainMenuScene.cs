using Brenvik;

namespace Tesmer;

/// <summary>The scene of the main menu: the map in the world, and before it the pages and the bars.</summary>
public static class MainMenuScene
{
    public static void Build()
    {
        EventAssetBundle.Load();
        new StageObject("Camera").Add<Camera>().Object.Add<SagaCamera>();
        new StageObject("Pointer").Add<PointerEvent2D>();
        Saga.Build();
        Canvas canvas = new StageObject("Canvas").Add<Canvas>(canvas => canvas.SortingLayer = SortingLayer.UI);
        PanelHome.Build(canvas.Transform);
        canvas.Object.Add<MainMenu>();
    }
}
