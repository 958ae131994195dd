/*
 * Plays random levels, a fresh Stage and seed for each, until 3000 turns are counted.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Boards;

public sealed class RandomBoardTests : GameTest
{
    [Fact]
    public void Every_turn_ends_on_any_board()
    {
        int seed = 1;
        for (int turns = 0; turns < 3000; seed++)
        {
            Stage.Close();
            Stage.Open(seed);
            Stage.Log.Strict = true;
            // A level without turns counts as one, so the loop still ends.
            turns += Math.Max(RandomLevel.Play(new ScriptedLevel(RandomLevel.Create())), 1);
        }
    }
}
