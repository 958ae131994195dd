using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>Changes of scenes: with the old picture fading away, and through the scene before a level.</summary>
internal static class ScenesPage
{
    public static void Build()
    {
        Stage.Scenes.Register(Scenes.MainMenu, () => BuildPlace("map/background-city", ("Level", TransitionManager.LoadMainGame), ("Mini-game", TransitionManager.LoadUnblockCar)));
        Stage.Scenes.Register(Scenes.UnblockCar, () => BuildPlace("map/background-desert", ("Menu", TransitionManager.LoadMainMenu)));
        Stage.Scenes.Register(Scenes.MainGame, () => BuildPlace("screen/background-meadow", ("Again", TransitionManager.LoadMainGame), ("Menu", TransitionManager.LoadMainMenu)), "screen/background");
        Stage.Scenes.Register(Scenes.Transition, TransitionScene.Build);
        TransitionManager.LoadMainMenu();
    }

    /// <summary>
    /// Buttons go downwards from the middle in the order given, the second at y -150. The picture
    /// comes before them so that it lies behind.
    /// </summary>
    private static void BuildPlace(string background, params (string Word, Action Go)[] ways)
    {
        Transform canvas = Easel.Canvas();
        Easel.Image(canvas, background, 0, 0, 1080, 1920);
        for (int i = 0; i < ways.Length; i++)
            Easel.Button(canvas, ways[i].Word, 0, -i * 150, ways[i].Go, width: 400);
    }
}
