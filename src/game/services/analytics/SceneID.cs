namespace Tesmer;

/// <summary>Where in the game something was reported.</summary>
public enum SceneID
{
    Loading = 0,
    MainMenu = 1,
    GamePlay = 2,
    Non = 3,
}
