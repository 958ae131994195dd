/*
 * Checks the small tools in Helper and Utilities that other code leans on: shuffling, walking
 * lists, names for players, rows of lists, conversions and pictures of players. The tests are
 * independent of each other, and each prepares the settings, objects or files that its tool reads.
 * Where chance plays a part, they check the set of results and not their order. Pictures are
 * handled in the background, so that test steps the stage until no work is waiting.
 */
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Framework;

public sealed class HelperTests : GameTest
{
    private sealed class Row : Component;

    [Fact]
    public void ShufflesNumbersWithoutLosingAny()
    {
        // The array has the wrong length, so it is replaced through ref by one with 1 to 9, each
        // number once.
        int[]? levels = [7, 7];
        Helper.MakeRandomLevels(ref levels, 9);
        Assert.Equal(Enumerable.Range(1, 9), levels!.Order());
        // The -1 marks places that must stay untouched: of the five, the first three get 0 to 2.
        int[] indices = [.. Enumerable.Repeat(-1, 5)];
        Helper.MakeRandomIndices(indices, 3);
        Assert.Equal([0, 1, 2], indices[..3].Order());
        Assert.Equal([-1, -1], indices[3..]);
    }

    [Fact]
    public void WalksListsUntilStopped()
    {
        var seen = new List<int>();
        Helper.BrowseReverse([1, 2, 3], (item, _) =>
        {
            seen.Add(item);
            // True ends the walk, so 1 is not reached.
            return item == 2;
        });
        Assert.Equal([3, 2], seen);
        // A null list counts as empty; the callback would throw if it were called.
        Helper.Browse<int>(null, (_, _) => throw new InvalidOperationException());
    }

    [Theory]
    [InlineData("Japanese", 30)]
    [InlineData("Hebrew", 60)]
    [InlineData("Portuguese", 60)]
    [InlineData("", 60)]
    public void NamesNewPlayersAndTheirNeighboursInTheirLanguage(string language, int names)
    {
        LocalPrefs.SetString("LanguageKey", language);
        // With 60 names and equal chances, 2000 draws are practically certain to bring each of
        // them.
        HashSet<string> found = [.. Enumerable.Range(0, 2000).Select(_ => Helper.RandomUserName())];
        Assert.Equal(names, found.Count);
        Assert.All(found, name => Assert.True(name.Length <= 16 && name == name.WithoutMarks()));
        // The server invents neighbours from names of its own, and both sets must stay the same.
        Assert.Equal(found, Brenvik.Server.League.Neighbours.Select(static driver => driver.Name).ToHashSet());
    }

    [Fact]
    public void FillsAListWithTheRowsThatItHas()
    {
        var list = new StageObject("list");
        // This object is the pattern for the rows. It is not shown itself, as the last line of the
        // test checks.
        StageObject first = new Template("row", row => row.Add<Row>()).Create(list.Transform);
        var rows = new List<Row>();
        void Fill(int count) => Utilities.CacheFromList(count, rows, first, null, (_, row) => row.SetShow(true));

        Fill(2);
        Row[] kept = [.. rows];
        Fill(3);
        // Filling again uses the rows that exist and adds the missing one, so references to
        // earlier rows stay good.
        Assert.Equal(kept, rows[..2]);
        Assert.Equal(["row0", "row1", "row2"], rows.Select(row => row.Object.Name));
        // Rows that are not needed are hidden, not removed.
        Fill(1);
        Assert.Equal([true, false, false], rows.Select(row => row.IsShow()));
        Assert.False(first.ActiveSelf);
    }

    [Fact]
    public void TranslatesBetweenItemsAndBoosters()
    {
        // Goes through the whole enum, so a new value that does not survive the way there and back
        // fails here.
        foreach (BoosterType booster in Enum.GetValues<BoosterType>())
            Assert.Equal(booster, booster.ToItemType().ToBoosterType());
        foreach (BeginItemType item in Enum.GetValues<BeginItemType>())
            Assert.Equal(item, item.ToItemType().ToBeginBoosterType());
        Assert.Equal(SpriteID.Non, UnlockFunctionType.Adventure.ToSpriteID());
    }

    /// <summary>
    /// The id becomes part of a file name such as AvatarUser/12345.png, so dots, slashes and signs
    /// of a web address are refused, as are letters beyond ASCII.
    /// </summary>
    [Theory]
    [InlineData("1048576_a-B", true)]
    [InlineData("../records", false)]
    [InlineData("12?x=/..", false)]
    [InlineData("ünï", false)]
    public void TrustsNoPictureIdThatCouldLeadElsewhere(string id, bool trusted) => Assert.Equal(trusted, Helper.IsPictureId(id));

    [Fact]
    public void KeepsThePicturesOfPlayers()
    {
        // The picture shown for a player of whom none is kept. The same object must come back
        // after the two unusable answers below.
        Sprite none = Helper.GetAvatarUser("12345", null, isMine: false);
        var heard = new List<string>();
        Take([1, 2, 3]);
        // One pixel more than 1024 in width is too large, however small the picture is otherwise.
        Take(Texture.FromPixels("giant", 1025, 1, new Color[1025]).ToPng());
        Assert.Same(none, Helper.GetAvatarUser("12345", null, isMine: false));
        Take(Texture.FromPixels("face", 200, 100, new Color[200 * 100]).ToPng());
        // The callback is called for the usable picture and not for the two before it.
        Assert.Equal(["12345"], heard);
        // The width of 200 is brought down to 128, while the height of 100 stays.
        Assert.Equal(new Bounds(0, 0, 128, 100), Helper.GetAvatarUser("12345", null, isMine: false).Area);
        // The file may be written a little later than the picture is shown, so the test waits up
        // to five seconds for it.
        Assert.True(SpinWait.SpinUntil(() => Helper.LoadSprite("AvatarUser/12345.png") != null, 5000));

        void Take(byte[] picture)
        {
            // Taking a picture goes on after this call returns, so the loop below lets the stage
            // run until nothing is waiting.
            Helper.TakeAvatar("12345", new WebAnswer { Outcome = WebOutcome.Answered, Status = 200, Body = picture }, (id, _) => heard.Add(id));
            while (Stage.Services.Waiting)
                Stage.Step(0.125f);
        }
    }

    [Fact]
    public void ForgetsThePlayersPictureWithTheirAccount()
    {
        GamePrefs.Init(new GameData());
        (GamePrefs.FacebookID, GamePrefs.AvatarID, GamePrefs.FirstTimeGetAvatar) = ("12345", 3, true);
        Stage.PlayerFolder.Write("AvatarUser/12345.png", Texture.White.ToPng());
        Assert.NotNull(Helper.LoadSprite("AvatarUser/12345.png"));
        // The method gets no id, because the FacebookID in GamePrefs names the file. It also
        // resets the chosen avatar to -1, so nothing points to the deleted picture.
        Helper.RemoveCatcheFBAvatar();
        Assert.Null(Helper.LoadSprite("AvatarUser/12345.png"));
        Assert.Equal((-1, false), (GamePrefs.AvatarID, GamePrefs.FirstTimeGetAvatar));
    }

    /// <summary>
    /// The pixels are the same in both cases and the density decides. The diagonal of about 2203
    /// pixels is 5.2 inches at 420 dpi and 9.2 inches at 240.
    /// </summary>
    [Theory]
    [InlineData(420, false)]
    [InlineData(240, true)]
    public void TellsTabletsByTheirSize(float dpi, bool tablet)
    {
        Stage.Screen.Resize(1080, 1920, dpi);
        Assert.Equal(tablet, Helper.IsTablet());
    }
}
