using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Persistence;

/// <summary>Saves a game again and again, as a program of its own that can be ended at any moment.</summary>
internal static class RestlessPlayer
{
    /// <summary>Writes each state to standard output when it is safe, as the number of its coins.</summary>
    public static void Play(string folder)
    {
        Stage.Open(seed: 1, folder);
        GameDataManager.Init();
        GameData record = GameDataManager.GameData!;
        // The name follows from the coins, and never has the same length: half a state, or two mixed ones, would show.
        static string NameFor(int coins) => string.Concat(Enumerable.Repeat($"{coins}, ", coins % 100));
        // Nobody may come to end it: then it ends by itself.
        for (int saves = 0; saves < 10_000 && record.UserName.Value == NameFor(record.Coins.Value); saves++)
        {
            record.Coins.Value++;
            record.UserName.Value = NameFor(record.Coins.Value);
            GameDataManager.SaveLocal();
            Console.WriteLine(record.Coins.Value);
        }
    }
}
