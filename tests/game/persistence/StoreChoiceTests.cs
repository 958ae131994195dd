/*
 * Checks how GamePrefs divides its values between the record on this machine and the account's
 * data. The constructor starts UserData and keeps the account object. Most tests then set the two
 * remote switches, for reading from and writing to the account, before they use GamePrefs. What
 * they wrote is compared with Record and with the account's short keys directly, so that a value
 * missing in one place can't hide behind the getter. Some data, such as gift codes and purchases,
 * is looked for in the account alone.
 */
using System.Reflection;
using Tesmer;

namespace TootleTown.Tests.Game.Persistence;

/// <summary>The record of this machine and the account's data side by side.</summary>
public sealed class StoreChoiceTests : PlayerTest
{
    private readonly IUserData _account;

    public StoreChoiceTests()
    {
        // Init has to run first, because the field takes what GamePrefs.UserData holds after it.
        UserData.Init("", static _ => { });
        _account = GamePrefs.UserData!;
    }

    /// <summary>
    /// Both switches go out together, so that a test doesn't depend on what an earlier call left in
    /// the other one.
    /// </summary>
    private static void Switch(bool read, bool write) =>
        SetRemote(("get_user_data_enabled", read ? "true" : "false"), ("set_user_data_enabled", write ? "true" : "false"));

    /// <summary>
    /// Sets every value that can be read and set, in both places, then reads it where the record knows it and where the account
    /// does: a wrong key or a value in one place only would show.
    /// </summary>
    [Fact]
    public void EveryValueReadsTheSameInBothPlaces()
    {
        // Reflection brings in new properties by themselves. One whose type is neither listed in
        // SampleOf nor an enum makes the test throw.
        foreach (PropertyInfo property in typeof(GamePrefs).GetProperties(BindingFlags.Static | BindingFlags.Public))
        {
            // What isn't a plain value of both places.
            if (property.Name is nameof(GamePrefs.UserData) or nameof(GamePrefs.FirstInstallAppVersion) || !property.CanWrite)
                continue;
            Switch(read: false, write: true);
            object value = SampleOf(property.PropertyType);
            property.SetValue(null, value);
            // Reading from the account is still off here, so this is the record's value. After the
            // next switch the same getter answers from the account.
            object? own = property.GetValue(null);
            Switch(read: true, write: true);
            // The name is compared along with the value so that a failure tells which property it
            // was.
            Assert.Equal((property.Name, own), (property.Name, property.GetValue(null)));
        }
    }

    [Fact]
    public void TheRecordIsAlwaysWritten()
    {
        Switch(read: true, write: false);
        GamePrefs.Coins = 7;
        // With writing off the 7 reaches the record alone, and the getter, which reads the
        // account, still gives 0.
        Assert.Equal((0, 7), (GamePrefs.Coins, Record.Coins.Value));

        Switch(read: true, write: true);
        GamePrefs.Coins = 8;
        Assert.Equal((8, 8), (GamePrefs.Coins, Record.Coins.Value));
        GamePrefs.PiggyCoins = 9;
        Assert.Equal((9, 9), (GamePrefs.PiggyCoins, Record.PiggyCoins.Value));
    }

    /// <summary>The account's data doesn't go with the clock.</summary>
    [Fact]
    public void AClockThatWasAYearAheadMakesNobodyWaitAYear()
    {
        Switch(read: true, write: true);
        PassHours(24 * 365);
        GamePrefs.LuckyCardFreePickNextTime = TimeHelper.GetNextDateTime(3600);
        PassHours(24 * -365);
        // Unlimited, the wait would be a year and an hour, 31,539,600 seconds. It has to come back
        // as the hour that was asked for, and the range leaves one second for rounding.
        Assert.InRange(TimeHelper.SecondsFromCurrent(GamePrefs.LuckyCardFreePickNextTime), 3599, 3600);
    }

    [Fact]
    public void NeitherPlaceDisturbsTheOthersBits()
    {
        Switch(read: false, write: true);
        _account.Set("f", 1 << 20);
        Record.Flags.Value = 1 << 5;
        GamePrefs.AdsRemoved = true;
        GamePrefs.SetBoughtAvatar(UserAvatarType.Witch);
        // The setter adds bit 12 to the account's flags and must leave bit 20, which was there
        // before. The record has its own layout and keeps its bit 5 in the same way.
        Assert.Equal((1 << 20 | 1 << 12, (int)(GameFlags.AdsRemoved | GameFlags.RewardRushUnlocked)), (_account.Get<int>("f"), Record.Flags.Value));
        // 31 is bits 0 to 4, which both places have without the test setting them. The bought
        // avatar adds bit 14.
        Assert.Equal((31 | 1 << 14, 31 | 1 << 14), (_account.Get<int>("a5"), Record.BoughtAvatar.Value));
    }

    [Fact]
    public void OnlyTheAccountLocksItemsForTheStart()
    {
        // No switch is set yet, and the item counts as unlocked. Once the account is read it is
        // locked until the player has had one: going to 1 and back to 0 unlocks it for good, while
        // the item that was never owned stays locked.
        Assert.True(GamePrefs.NextCarUnlocked);
        Switch(read: true, write: true);
        Assert.False(GamePrefs.BeginItemUnlocked);
        GamePrefs.NextCars = 1;
        GamePrefs.NextCars = 0;
        Assert.True(GamePrefs.NextCarUnlocked);
        Assert.False(GamePrefs.ChangeCarUnlocked);
    }

    [Fact]
    public void StarsAndLaddersLieInBothPlaces()
    {
        Switch(read: true, write: true);
        GamePrefs.UpdateStar(7, 2);
        GamePrefs.StartChallenge(ChallengeType.Adventure);
        GamePrefs.SetWinLevel(ChallengeType.Adventure, 2, true);
        GamePrefs.SetClaimedSeasonGoldRewards(3, true);
        Assert.Equal((2, 2), (GamePrefs.TotalStars, Record.GetTotalStars()));
        Assert.Equal(Record.AdventureSaveData.Sublevels.Value, _account.Get<int[]>("i13"));
        Assert.Equal((1 << 6, 1 << 6), (_account.Get<int>("i16"), Record.AdventureSaveData.Flags.Value));
        // Claiming index 3 sets bit 3, hence the 8.
        Assert.Equal(("[e:8]", "[e:8]"), (_account.Get<string>("m1"), Record.SeasonSaveData.Serialize()));
    }

    [Fact]
    public void CodesAndPurchasesAreOnlyInTheAccount()
    {
        Switch(read: false, write: true);
        GamePrefs.AddClaimedGiftCode("");
        GamePrefs.AddClaimedGiftCode("ABBA");
        GamePrefs.AddClaimedGiftCode("BB");
        GamePrefs.AddClaimedGiftCode("ABBA");
        Assert.Equal("ABBA|BB", _account.Get<string>("q6"));
        // "BBA" is a part of "ABBA|BB" but no code in it, so codes must be compared whole. The
        // empty code was never stored.
        Assert.False(GamePrefs.ClaimedGiftCode("BBA") || GamePrefs.ClaimedGiftCode(""));
        GamePrefs.AddBuyPackage(TypeIAP.coin_299);
        GamePrefs.AddBuyPackage(TypeIAP.coin_299);
        // Unlike codes, purchases are kept as often as they are made.
        Assert.Equal("coin_299|coin_299", _account.Get<string>("l5"));
    }

    /// <summary>Whoever has won more on another machine keeps it.</summary>
    [Fact]
    public void ARecordWithLessCoinsTakesNoneFromTheAccount()
    {
        Switch(read: true, write: true);
        GamePrefs.Coins = 500;
        Record.Coins.Value = 300;
        // The copy must not lower the account's 500 to the record's 300.
        GamePrefs.CopyTo(_account);
        Assert.Equal(500, GamePrefs.Coins);
    }

    /// <summary>Whoever reports a problem is to get an answer, also later.</summary>
    [Fact]
    public void TheAccountKeepsEachAddressOnceAsShipped()
    {
        foreach (string address in (string[])["me@here.example", "", "me@there.example", "me@here.example"])
            GamePrefs.TryAppendEmail(address);
        // The empty address is skipped, and the repeated one neither enters again nor moves to the
        // end. The last address is therefore the last in the list, not the last one typed.
        Assert.Equal(("me@here.example|me@there.example", "me@there.example"), (_account.Get<string>("q3"), GamePrefs.LastEmail));
    }

    /// <summary>
    /// No sample is its type's default, so a setter that does nothing can't pass unseen by leaving
    /// zero, false or null. The bracket in the string is also the sign that closes a list in the
    /// record's text.
    /// </summary>
    private static object SampleOf(Type type) => type switch
    {
        _ when type == typeof(int) => 3,
        _ when type == typeof(bool) => true,
        _ when type == typeof(string) => "a]b",
        _ when type == typeof(DateTime?) => Start.AddDays(3),
        _ => Enum.ToObject(type, 1),
    };
}
