using Brenvik;

namespace Tesmer.MiniGames.UnblockCar;

/// <summary>The scene of a puzzle: the land of the player's level, the board on it, and a panel below.</summary>
public static class UnblockCarScene
{
    private const int GroundOrder = -1000;

    public static void Build()
    {
        EventAssetBundle.Load();
        new StageObject("Camera").Add<Camera>(static camera => camera.FillsWindow = true);
        new StageObject("Background").Add<SpriteRenderer>(static land =>
            (land.Sprite, land.SortingOrder, land.FillsWindow) = (UIFactory.GetMainGameBackground(GamePrefs.MaxLevel), GroundOrder, true));
        Canvas canvas = new StageObject("Canvas").Add<Canvas>(static canvas => canvas.SortingLayer = SortingLayer.UI);
        _ = PoolManager.Instance;
        LayoutView view = Layout.Find("slide-puzzle-screen").Build(canvas.Transform);
        new StageObject("Puzzle").Add<UnblockCarController>(puzzle => puzzle.View = view);
    }
}
