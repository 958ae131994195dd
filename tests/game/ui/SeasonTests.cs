/*
 * Checks how a running season changes backgrounds, goals, streets, buildings and popups. Celebrate
 * switches a season on through the settings file, and the tests then ask for pictures by name. The
 * player's highest level also matters for Halloween, so that test sets it before loading the
 * assets.
 */
using Brenvik;
using Tesmer;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.UI;

public sealed class SeasonTests : PlayerTest
{
    private static void Celebrate(string season)
    {
        // Both end times are written, so one helper serves either season. The file must be there
        // before RemoteConfig.Init, and the assets are loaded last, once the event manager has
        // started.
        Stage.PlayerFolder.Write("settings.json", System.Text.Encoding.UTF8.GetBytes($$"""{"event_name": "{{season}}", "halloween_end_time": "1 January 2030", "xmas_end_time": "1 January 2030"}"""));
        RemoteConfig.Init(null, 0);
        Pass(1);
        SpecialEventManager.Init();
        EventAssetBundle.Load();
    }

    [Fact]
    public void HalloweenDressesLevelsForThoseWhoKnowThem()
    {
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent - 1);
        Celebrate("halloween2021");
        Assert.Equal("map/background-meadow", UIFactory.GetMainGameBackground(1).Name);
        Assert.Null(EventAssetBundle.MainGameBGM);
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        // Reaching the unlock level is followed by a second Load, after which the season's
        // background and music are expected. Goals change only in part: CollectBox keeps its usual
        // icon.
        EventAssetBundle.Load();
        Assert.Equal("meta/halloween-background", UIFactory.GetMainGameBackground(1).Name);
        Assert.NotNull(Stage.Sound.Find(EventAssetBundle.MainGameBGM!));
        Assert.Equal("meta/halloween-icon-help-ambulance", UIFactory.GetTarget(TargetType.HelpAmbulance).Name);
        Assert.Equal("goals/icon-collect-box", UIFactory.GetTarget(TargetType.CollectBox).Name);
    }

    /// <summary>Levels begin also in a season whose streets have no frame of their own.</summary>
    [Fact]
    public void StreetsOfASeasonTakeTheFrameOfTheLandWhereTheyHaveNone()
    {
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        Celebrate("xmas2020");
        // The kerb is read before Dress is set, to give the undressed value that the dressed
        // street must still have.
        Color kerb = Street.Of("map/background-city").Kerb;
        Stage.Pictures.Dress = new Dictionary<string, string> { ["board/road-dark"] = "meta/halloween-cell-2" };
        Street street = Street.Of("map/background-city");
        Assert.Equal((kerb, "meta/halloween-cell-2"), (street.Kerb, street.Picture("road-dark").Name));
    }

    [Fact]
    public void ChristmasBuildsInEachAreaAlsoBelowTheFirst()
    {
        Assert.Null(EventAssetBundle.GetBuildingDeco(0));
        Celebrate("xmas2020");
        // Six decorations repeat: area 6 starts again at 1, and area -1 wraps round to 6 instead
        // of falling below the first. The last character of the name is the number.
        Assert.Equal("6 1 2 6 1", string.Join(' ', new[] { -1, 0, 1, 5, 6 }.Select(static area => EventAssetBundle.GetBuildingDeco(area)!.Name[^1])));
    }

    [Fact]
    public void ChristmasDecoratesPopupsButNoBanners()
    {
        Celebrate("xmas2020");
        new StageObject("camera").Add<Camera>();
        Assert.Equal(2, Decorations<IPopupConfirm>());
        Assert.Equal(0, Decorations<IStartLevel>());

        // Counts only direct children of the board whose names begin with the Christmas prefix.
        static int Decorations<T>() where T : class =>
            PoolManager.Instance.GetInstance(typeof(T))!.View["board"].Transform.Children.Count(child => child.Object.Name.StartsWith("meta/christmas"));
    }
}
