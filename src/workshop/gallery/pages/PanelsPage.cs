/*
 * Loads the game, writes the progress and the stock of helpers, then builds the level and adds a
 * component that listens for two keys. LevelScene.Build takes no level number, so CurrentLevel has
 * to be set before it. The keys reach the game through MainGame.Instance, which must exist by the
 * time one is pressed.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>A level with all that stands round its board: key 1 sends sparks to the garage, key 2 adds to the score.</summary>
internal static class PanelsPage
{
    private const int Level = 16;
    private const int Sparks = 5;
    private const int Scores = 1500;

    public static void Build()
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(Configs.MAX_LEVEL);
        MainMenu.OpenFeatures(Configs.MAX_LEVEL);
        (GamePrefs.Jokers, GamePrefs.Clowns, GamePrefs.PoliceCars) = (3, 1, 0);
        GamePrefs.AddCoins(60);
        GamePrefs.CurrentLevel = Level;
        LevelScene.Build();
        new StageObject("Keys").Add<Keys>();
    }

    private sealed class Keys : Component
    {
        protected override void OnFrame()
        {
            if (Stage.Input.WentDown(Key.Digit1))
            {
                // Five sparks stand in a row from x -2 to 2 before a single call collects them.
                for (int i = 0; i < Sparks; i++)
                    MainGame.Instance!.Mana!.Spawn(new Vector3(i - 2, 0, 0));
                MainGame.Instance!.Mana!.CollectManas(Statics.DefaultCallback);
            }
            if (Stage.Input.WentDown(Key.Digit2))
                MainGame.Instance!.AddScore(Scores, Vector3.Zero, EntityColor.Yellow);
        }
    }
}
