using Brenvik;

namespace Tesmer;

/// <summary>The scene of the main menu: the map in the world, and before it the pages and the bars.</summary>
public static class MainMenuScene
{
    /// <summary>Lets the pictures of the menu and of the player's area be read before it opens.</summary>
    public static void Preload()
    {
        EventAssetBundle.Load();
        Layout.Find("main-menu").Preload();
        Layout.Find("saga-map-screen").Preload();
        SideFeatures.Preload();
        PoolManager.Preload();
        Saga.Preload();
    }

    public static void Build()
    {
        EventAssetBundle.Load();
        new StageObject("Camera").Add<Camera>().Object.Add<SagaCamera>();
        new StageObject("Pointer").Add<PointerEvent2D>();
        Saga.Build();
        Canvas canvas = new StageObject("Canvas").Add<Canvas>(canvas => canvas.SortingLayer = SortingLayer.UI);
        PanelHome.Build(canvas.Transform);
        canvas.Object.Add<MainMenu>();
        canvas.Object.Add<SeasonWatch>();
    }
}
