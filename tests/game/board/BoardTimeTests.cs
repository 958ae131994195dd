/*
 * Measures boards against the clock of the shared Stage. Each test builds a small board from level
 * text, then either deploys a car, starts play or bumps an object, and reads times, scales or
 * positions afterwards. Measure reopens the Stage for each run, so its two results can be
 * compared.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Boards;

/// <summary>What the player sees and waits for while a board is shown and settles.</summary>
public sealed class BoardTimeTests : GameTest
{
    [Fact]
    public void ABeltThatCarriesNothingHoldsNobodyUp()
    {
        // The argument fills the first three rows of three cells; the car drives in the fourth, so
        // a belt could only delay it by making the board wait. Both times may differ by less than
        // about a tenth of a second.
        Assert.Equal(Measure("||||||||"), Measure("26_3_3_1||||||||"), 0.1f);

        static float Measure(string cells)
        {
            Stage.Open(seed: 1);
            var level = new ScriptedLevel(LevelData.Deserialize($"[b:9,c:9,g:4,h:3,i:[{cells}|21_3||]]"));
            float start = Stage.Time.Now;
            level.Deploy(3, 0, CarType.RedCar);
            return Stage.Time.Now - start;
        }
    }

    [Theory]
    [InlineData(61)]
    [InlineData(110)]
    public void WhoNeedsHelpSaysSoWithinASecond(int vehicle)
    {
        var level = new ScriptedLevel(LevelData.Deserialize($"[b:9,c:9,g:1,h:3,i:[21_3||{vehicle}_3]]"));
        Transform sign = level.Board.Cells[0, 2]!.Object!.Object.GetChildBFS("Sign")!.Transform;
        level.Board.OnPlay(isTutorial: false);
        float largest = 0;
        // The greatest scale is kept, because the sign may have shrunk again by the time the loop
        // ends.
        for (float start = Stage.Time.Now; Stage.Time.Now < start + 1.2f; Pass(1))
            largest = Math.Max(largest, sign.LocalScale.X);
        Assert.InRange(largest, 1.1f, 2);
    }

    /// <summary>Only hits break chains.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void NoChainBurstsBeforeTheFirstMove(int hits)
    {
        var level = new ScriptedLevel(LevelData.Deserialize($"[b:9,c:9,g:1,h:3,i:[21_3||42_4_1,83_1_{hits}]]"));
        Assert.Empty(level.Board.Game.Effects.Parent.Children);
    }

    /// <summary>Cars stop against two of its cells, or two rails cross below it, and the second comes while it still moves.</summary>
    [Fact]
    public void WhatIsPushedTwiceComesToRestInItsPlace()
    {
        var level = new ScriptedLevel(LevelData.Deserialize("[a:14,b:3,c:9,g:2,h:3,i:[|63|||21_3|]]"));
        Entity fountain = level.Board.Cells[0, 1]!.Object!;
        Transform body = fountain.Object.GetChild("Body")!.Transform;
        (Vector3 place, Vector3 rest) = (fountain.Transform.LocalPosition, body.LocalPosition);
        // The object fills column 1 of both rows, so each row bumps the same thing. Only 0.08
        // seconds pass between the bumps, which leaves the first movement unfinished when the
        // second begins.
        for (int row = 0; row < 2; row++)
        {
            level.Board.Cells[row, 1]!.Object!.OnBumped(Direction.Right);
            level.Board.Cells[0, 1]!.HighlightJump();
            Stage.Step(0.04f);
            Stage.Step(0.04f);
        }
        Pass(8);
        Assert.Equal((place, rest), (fountain.Transform.LocalPosition, body.LocalPosition));
    }
}
