/*
 * Plays level 12 for some moves, quits, and checks what was told to the event server. Play does
 * the whole run and returns the requests as text; its first argument lists the levels to be
 * recorded, so "5,12" covers the level played and "13" does not. The last test needs no game and
 * checks the text form of a record by itself.
 */
using System.Text.Json;
using Tesmer;

namespace TootleTown.Tests.Game.Server;

/// <summary>Levels that we want to know more about are recorded, and told of when they are left or lost.</summary>
public sealed class TrackTests : ServerTest
{
    [Fact]
    public void AMoveIsToldWithItsBoardAndItsPad()
    {
        string told = Assert.Single(Play("5,12"), static sent => sent.Contains("1_Quit_12"));
        // The request is a path followed by JSON, so parsing starts at the first brace. The record
        // is itself a string inside that JSON and is read in a second step.
        TrackLevel track = TrackLevel.Deserialize(
            JsonDocument.Parse(told[told.IndexOf('{')..]).RootElement.GetProperty("pvs").GetProperty("value").GetString()!);
        Assert.Equal((MainGame.Instance!.Board.RowCount, MainGame.Instance.Board.ColumnCount), (track.RowCount, track.ColumnCount));
        Assert.Equal([MainGame.Instance.StartMoves, MainGame.Instance.StartMoves - 1], track.TrackBoards.Select(static board => board.Moves));
        // A board holds the place of the move made from it. The last board has no move after it
        // and keeps -1.
        Assert.True(track.TrackBoards[0].DeployRow >= 0 && track.TrackBoards[1].DeployRow == -1);
        Assert.Contains("x", track.TrackBoards[0].CellJsons.Cast<string>());
        Assert.NotEqual(track.TrackBoards[0].CellJsons, track.TrackBoards[1].CellJsons);
    }

    [Fact]
    public void OtherLevelsTellOnlyHowTheyEnded() => Assert.Equal(
        ["PlayLevel", "EndLevel"], Play("13").FindAll(static sent => sent.StartsWith("/PostEvent3")).ConvertAll(static sent => sent.Split("\"eid\":\"")[1].Split('"')[0]));

    [Fact]
    public void TheFirstMovesAreToldWhereWeWantToKnowThem()
    {
        List<string> told = [];
        // The configuration is shared, so the finally block must set this back even when Play
        // throws, or later tests would send these events too.
        AssetText.Set(MainGameConfig.Instance, nameof(MainGameConfig.TrackMoves), "true");
        try
        {
            told = Play("13", moves: 6).FindAll(static sent => sent.Contains("6_PlayLevel")).ConvertAll(static sent => sent[sent.IndexOf("6_PlayLevel")..]);
        }
        finally
        {
            AssetText.Set(MainGameConfig.Instance, nameof(MainGameConfig.TrackMoves), "false");
        }
        // Of six moves the first, third and fifth are told, and only the latter two carry a "|".
        Assert.Equal(["6_PlayLevel12_1", "6_PlayLevel12_3", "6_PlayLevel12_5"], told.ConvertAll(static sent => sent.Split('"')[0]));
        Assert.Equal([false, true, true], told.ConvertAll(static sent => sent.Contains('|')));
    }

    [Fact]
    public void ARecordCanBeRead()
    {
        string car = LevelData.Serialize(EntityType.Car, EntityColor.Blue, Direction.Left), block = LevelData.Serialize(EntityType.Block);
        // Cells are parted by "|" and run row by row: in the first board (0, 0) holds car and
        // block, (0, 1) is "x", (1, 0) is empty and (1, 1) holds a block. The printed form leaves
        // out both "x" and empty cells.
        string text = $"[v:1,r:2,c:2,l:[[m:9,c:5,d:1,e:0,b:[{car},{block}|x||{block}]]#[m:8,c:0,b:[|x||]]]]";
        TrackLevel track = TrackLevel.Deserialize(text);
        Assert.Equal(text, track.Serialize());
        // Boards parted by a line break are read as well, but written back with "#".
        Assert.Equal(text, TrackLevel.Deserialize(text.Replace("]#[", "]\n[")).Serialize());
        Assert.Equal(
            """
            rowCount=2, columnCount=2
            Moves:<b>9</b>, CarType:<b>Joker</b>, Deploy:(1, 0)
            Cells:
            (0, 0): [Car: color=Blue, direction=Left], [Block]
            (1, 1): [Block]
            Moves:<b>8</b>, CarType:<b>RedCar</b>, Deploy:(-1, -1)
            Cells:
            """,
            track.ToString());
    }

    private List<string> Play(string levels, int moves = 1)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(12);
        GamePrefs.CurrentLevel = 12;
        SetRemote(("analytics_url", "http://events"), ("brv_log_event_enabled_2", "true"), ("protobuf_log_event_enabled", "false"), ("track_lose_levels", levels));
        Brenvik.Server.ServerHelper.UserID = "U1";
        LevelScene.Build();
        // Waits until the board takes moves, skipping talk on the way, for 400 rounds at most.
        for (int i = 0; i < 400 && MainGame.Instance is not { Playing: true, Board.Interactable: true }; i++)
        {
            SkipTalk();
            Pass(1);
        }
        for (int move = 0; move < moves; move++)
        {
            MainGame.Instance!.Board.BrowseCells(cell =>
            {
                // Returning true goes on to the next cell; false ends the search after one
                // deployment, so each round makes a single move.
                if (cell.GetDeployDirection() == Direction.None)
                    return true;
                MainGame.Instance.Deploy(cell.Row, cell.Column);
                return false;
            });
            // Gives the move time to finish before the next one or the end.
            Pass(80);
        }
        MainGame.Instance!.LogEnd(EndType.Quit);
        return TakeRequests();
    }
}
