/*
 * Loads the gallery's pages one after another as scenes, and gathers the error lines that the log
 * writes while each of them runs.
 */
using Tesmer;
using TootleTown.Workshop;

namespace TootleTown.Tests.Game;

/// <summary>The gallery shows what our tools and popups can do: nothing there may fail, whatever is switched on.</summary>
public sealed class GalleryTests : GameTest
{
    [Fact]
    public void EveryPageStandsAsASceneOfItsOwn()
    {
        Stage.PlayerFolder.Write(
            "settings.json",
            """
            {"event_name": "halloween2021", "halloween_end_time": "3 November 2030", "brainOut_active": true, "brainOut_unlock_level": 30,
             "Active_FB": 1, "Active_Ranking": 1, "Active_Safe": 1, "Active_StarChest": 1}
            """u8);
        var faults = new List<string>();
        Stage.Log.Strict = false;
        Gallery.Register();
        foreach (string page in Gallery.Names)
        {
            Configs.EnableBeginBooster = true;
            Stage.Scenes.Load(page);
            Stage.Log.Written += Note;
            // 24 frames of an eighth of a second let the page run for three seconds.
            Pass(24);
            // Note holds the name of its own page. Left in place, it would report the errors of
            // later pages under this name too.
            Stage.Log.Written -= Note;

            void Note(string line)
            {
                if (line.StartsWith("error"))
                    faults.Add($"{page}: {line}");
            }
        }
        Assert.Empty(faults);
    }
}
