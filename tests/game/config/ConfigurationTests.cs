/*
 * Checks how text lines overwrite fields of a configuration object, how faulty lines are reported,
 * and what the loaded configuration and its small range types compute. The text tests fill fresh
 * objects, so the shared Instance keeps its values.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Config;

public sealed class ConfigurationTests : GameTest
{
    [Fact]
    public void TextChangesValuesOfEveryKind()
    {
        var config = new MainGameConfig();
        // Each line holds a field name and its values, parted by spaces; whatever follows a # is
        // dropped.
        AssetText.Read(config, """
            # speeds
            CarMoveTime 0.25            # slower
            ScorePerMove 300
            GarageSpawnEaseType QuadIn
            CarDeployControlOffset 1.5 -2
            GrassScoreColor ff0000 00ff0080
            RunwayParams 1 2 3 4 5 6 7 8 9 10
            """, "test");
        Assert.Equal(0.25f, config.CarMoveTime);
        Assert.Equal(300, config.ScorePerMove);
        Assert.Equal(EaseType.QuadIn, config.GarageSpawnEaseType);
        Assert.Equal(new Vector2(1.5f, -2), config.CarDeployControlOffset);
        Assert.Equal(new Color(1, 0, 0), config.GrassScoreColor.Color1);
        // The ten numbers fill the structure in order, so the plane's speed gets the last three.
        Assert.Equal(new SpeedData(8, 9, 10), config.RunwayParams.PlaneSpeed);
    }

    /// <summary>
    /// Among the cases are an unknown name, a missing value, a decimal comma and a surplus value.
    /// The line break put in front moves the fault to the second line, hence "test:2: ".
    /// </summary>
    [Theory]
    [InlineData("CarMovetimes 1")]
    [InlineData("CarMoveTime")]
    [InlineData("CarMoveTime 0,25")]
    [InlineData("CarMoveTime 1 2")]
    [InlineData("CarDeploySpeed 30 0.15")]
    [InlineData("GarageSpawnEaseType 3")]
    [InlineData("ColorBombDamaged 1")]
    public void WrongLinesAreNamed(string line) =>
        Assert.StartsWith("test:2: ", Assert.Throws<FormatException>(() => AssetText.Read(new MainGameConfig(), "\n" + line, "test")).Message);

    [Fact]
    public void LevelPlayKnowsItsTimesAndHints()
    {
        MainGameConfig config = MainGameConfig.Instance;
        Assert.Equal(0.2f, config.GetCarDeployTime(6));
        Assert.Equal((0.5f, 0.7f), (config.GetCollectTargetTime(2), config.GetCollectTargetTime(100)));
        Assert.Equal(1, config.CarMoveCurve.LastValue);
        Assert.NotEmpty(config.ColorBombDamaged);
        Assert.NotEmpty(AnimationConfig.Instance.VehicleIdle);
        Assert.True(config.GetHintConfig(1)!.HintDelayTime < config.GetHintConfig(5000)!.HintDelayTime);

        // The first entry whose level is not below the given one applies: 5 gets the first, 6 the
        // second, and 21 lies beyond both and gets null.
        config = new MainGameConfig { HintConfigs = [new(5, 1, 1), new(20, 2, 2)] };
        Assert.Equal(new HintConfig(5, 1, 1), config.GetHintConfig(5));
        Assert.Equal(new HintConfig(20, 2, 2), config.GetHintConfig(6));
        Assert.Null(config.GetHintConfig(21));
    }

    [Fact]
    public void RangesClampAndChoose()
    {
        var range = new MinMaxInt(2, 5);
        // Both bounds can be drawn; 200 draws make it all but certain that the four values turn
        // up.
        Assert.Equal([2, 3, 4, 5], Enumerable.Range(0, 200).Select(_ => range.GetRandom()).Distinct().Order());
        Assert.Equal((5, 2, "min=2, max=5"), (range.Clamp(9), range.Clamp(-1), range.ToString()));
        // The time per unit is multiplied and then capped: 2 × 0.3 gives 0.6, while 5 × 0.3 would
        // be 1.5 and is cut to 1.
        Assert.Equal((0.6f, 1), (new TimeMaxDuration(0.3f, 1).GetDuration(2), new TimeMaxDuration(0.3f, 1).GetDuration(5)));
    }
}
