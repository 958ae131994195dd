/*
 * Checks the player's name, pictures, borders and season colours, and what of them is passed on to
 * the server. The tests write through GamePrefs and look at GamePrefs, ServerHelper or the raw
 * fields of Record. Owning a picture and having it marked as new are two separate states, and a
 * season pass covers the chosen border without replacing it. Changes of name and border are heard
 * through Messenger, so listeners are added before the first change.
 */
using Quillmoor.Model.User;
using Tesmer;
using Tesmer.Server;

namespace TootleTown.Tests.Game.Persistence;

public sealed class PlayerProfileTests : PlayerTest
{
    [Fact]
    public void ANewPlayerHasTheFreePicturesAndHearsTheGame()
    {
        Assert.True(GamePrefs.SoundEnabled && GamePrefs.MusicEnabled);
        // The highest free numbers are 4 for pictures and 3 for borders; the next ones, 5 and 4,
        // must be bought.
        Assert.True(GamePrefs.IsBoughtAvatar(4) && GamePrefs.IsBoughtAvatarBorder(3));
        Assert.False(GamePrefs.IsBoughtAvatar(5) || GamePrefs.IsBoughtAvatarBorder(4) || GamePrefs.HasNewAvatar || GamePrefs.HasNewAvatarBorder);
    }

    [Fact]
    public void ANewNameIsAnnouncedOnce()
    {
        Messenger.AddListener<string>(EventID.ChangeUserName, Heard.Add);
        GamePrefs.UserName = "Zoë";
        // Setting the same name again is no change and stays silent, while an empty name is a
        // change like any other.
        GamePrefs.UserName = "Zoë";
        GamePrefs.UserName = "";
        Assert.Equal(["Zoë", ""], Heard);
    }

    [Fact]
    public void WhatIsBoughtIsNewUntilItIsSeen()
    {
        GamePrefs.SetBoughtAvatar(UserAvatarType.Witch);
        Assert.True(GamePrefs.IsBoughtAvatar(14) && GamePrefs.IsNewAvatar(14) && GamePrefs.HasNewAvatar);
        // Taking the mark away leaves the picture bought, and as no other is marked, HasNewAvatar
        // falls back to false.
        GamePrefs.SetNewAvatar(14, false);
        Assert.True(GamePrefs.IsBoughtAvatar(14));
        Assert.False(GamePrefs.HasNewAvatar);
        (GamePrefs.FacebookID, GamePrefs.AvatarID) = ("77", -1);
        // With -1 as its number the picture is named by FacebookID instead.
        Assert.Equal("77", GamePrefs.UserAvatarStringID);
    }

    [Fact]
    public void MakersOfTheGameCanHaveAllPictures()
    {
        GamePrefs.UnlockAllAvatar();
        GamePrefs.UnlockAllAvatarBorder();
        // Both are sets of bits: 262143 is 2^18 - 1, so the 18 lowest bits are set, and 63 is 2^6
        // - 1, the 6 lowest.
        Assert.Equal((262143, 63), (Record.BoughtAvatar.Value, Record.BoughtAvatarBorder.Value));
        Assert.False(GamePrefs.HasNewAvatarBorder);
    }

    [Fact]
    public void AServerIsToldTheProfileOnce()
    {
        (GamePrefs.UserName, GamePrefs.MaxLevel, GamePrefs.AvatarID) = ("Zoë", 9, 3);
        GamePrefs.SetStar(8, 2);
        // No UserData has been given to ServerHelper yet, so nothing is passed on and NewUserID
        // stays empty.
        GamePrefs.UpdateUserData();
        Assert.Equal("", GamePrefs.NewUserID);

        ServerHelper.UserData = new UserDataModelProto { UserId = "u1", UserAvatarId = "5" };
        GamePrefs.UpdateUserData();
        // Name, level and stars go to the server's data, but its picture stays "5" although the
        // player has chosen 3.
        Assert.Equal(("u1", "Zoë", "5", 9, 2), (GamePrefs.NewUserID, ServerHelper.UserName, ServerHelper.UserAvatarId, ServerHelper.MaxLevel, ServerHelper.GetStar(8)));

        // NewUserID is already "u1", so a second account gets nothing: its name stays empty.
        ServerHelper.UserData = new UserDataModelProto { UserId = "u2" };
        GamePrefs.UpdateUserData();
        Assert.Equal(("u1", ""), (GamePrefs.NewUserID, ServerHelper.UserName));
    }

    [Fact]
    public void TheSeasonLendsItsColours()
    {
        Messenger.AddListener(EventID.ChangeAvatarBorder, () => Heard.Add("border"));
        GamePrefs.AvatarBorderID = (int)UserAvatarBorderType.Blue;
        GamePrefs.BoughtSeasonGold = true;
        GamePrefs.BoughtSeasonSilver = true;
        // Gold outranks silver, even when silver is bought later.
        Assert.Equal((UserNameType.Golden, (int)UserAvatarBorderType.Golden), (GamePrefs.UserNameType, GamePrefs.AvatarBorderID));
        Assert.True(GamePrefs.IsNewAvatarBorder((int)UserAvatarBorderType.Golden));
        // Choosing blue and buying both passes announce a border once in all.
        Assert.Single(Heard);

        GamePrefs.SetSeasonEnded();

        // The blue border was kept beneath the golden one and shows again, and the golden one
        // loses its mark as new.
        Assert.Equal((UserNameType.Default, (int)UserAvatarBorderType.Blue), (GamePrefs.UserNameType, GamePrefs.AvatarBorderID));
        Assert.False(GamePrefs.HasNewAvatarBorder);
    }
}
