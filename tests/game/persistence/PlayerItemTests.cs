/*
 * Checks the rules for coins, boosters, start items and unlocked features, driven through the
 * static GamePrefs. The tests assume a new player, with no boosters unlocked and a level below 80.
 * Listen comes before the changes, because Heard is then compared as one ordered list of event
 * names and values: a missing, extra or misplaced announcement fails the test.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Persistence;

public sealed class PlayerItemTests : PlayerTest
{
    [Fact]
    public void CoinsAreNeverBelowZeroAndAnnouncedWhenSet()
    {
        Listen(EventID.CoinsChanged);
        GamePrefs.Coins = 10;
        GamePrefs.Coins = 10;
        GamePrefs.AddCoins(5);
        // Of the four calls from here back, only the first assignment of 10 is heard: the same
        // value again is silent, and so is AddCoins without broadcast. This one and the next give
        // a single 0 between them.
        GamePrefs.SetCoins(-5, broadcast: true);
        GamePrefs.SetCoins(0, broadcast: true);
        Assert.Equal(["CoinsChanged 10", "CoinsChanged 0"], Heard);
        Assert.False(GamePrefs.EnoughtCoint(1));
    }

    [Fact]
    public void FullPocketsStayFull()
    {
        // One below the limit, so that adding 3 would wrap round to a negative number if the sum
        // were not capped.
        GamePrefs.Coins = GamePrefs.Jokers = int.MaxValue - 1;
        GamePrefs.AddCoins(3);
        GamePrefs.AddJokers(3);
        GamePrefs.AddExtraLives(int.MaxValue);
        Assert.Equal((int.MaxValue, int.MaxValue, int.MaxValue), (GamePrefs.Coins, GamePrefs.Jokers, GamePrefs.TotalLives));
    }

    [Theory]
    [InlineData(BoosterType.Joker)]
    [InlineData(BoosterType.Clown)]
    [InlineData(BoosterType.PoliceCar)]
    public void ABoosterInTheHandUnlocksItsKind(BoosterType type)
    {
        // The last arm takes whatever is not named above, so a new type in the data needs its own
        // arm or SetPoliceCars is called for it.
        Action<int, bool> set = type switch
        {
            BoosterType.Joker => GamePrefs.SetJokers,
            BoosterType.Clown => GamePrefs.SetClowns,
            _ => GamePrefs.SetPoliceCars,
        };
        Assert.False(GamePrefs.IsBoosterUnlocked(type));
        set(2, false);
        Assert.Equal((2, true), (GamePrefs.GetBoosterCount(type), GamePrefs.IsBoosterUnlocked(type)));
        set(0, false);
        // Using up the last one must not lock the kind again.
        Assert.Equal((0, true), (GamePrefs.GetBoosterCount(type), GamePrefs.IsBoosterUnlocked(type)));
        Assert.False(GamePrefs.AllBoostersUnlocked);
    }

    [Fact]
    public void ItemsForTheStartAreAlwaysAnnounced()
    {
        Listen(EventID.NextCarChanged, EventID.AddMovesChanged, EventID.DoubleManaChanged, EventID.ChangeCarsChanged);
        (GamePrefs.NextCars, GamePrefs.AddMoves, GamePrefs.DoubleManas) = (2, 1, 3);
        // Silent, as 2 is already held.
        GamePrefs.NextCars = 2;
        GamePrefs.NextCars = 0;
        GamePrefs.AddChangeCars(1, broadcast: true);
        Assert.Equal(["NextCarChanged 2", "AddMovesChanged 1", "DoubleManaChanged 3", "NextCarChanged 0", "ChangeCarsChanged 1"], Heard);
        Assert.Equal(1, GamePrefs.GetBeginItemCount(BeginItemType.AddMove));
        Assert.Equal((0, false), (GamePrefs.GetBoosterCount(BoosterType.None), GamePrefs.IsBoosterUnlocked(BoosterType.None)));
    }

    [Fact]
    public void FeaturesOpenByThemselvesWhenNothingHoldsThemBack()
    {
        SetRemote();
        Assert.True(GamePrefs.StarChestUnlocked && GamePrefs.IsFunctionUnlocked2(UnlockFunctionType.ChangeCar));
        Assert.False(GamePrefs.BrainOutUnlocked || GamePrefs.GarageEnabled);

        // With Active_StarChest at 1 the chest waits for an explicit unlock, while BrainOut opens
        // by level alone, at exactly 80.
        SetRemote(("Active_StarChest", "1"), ("brainOut_active", "true"), ("brainOut_unlock_level", "80"));
        Assert.False(GamePrefs.StarChestUnlocked || GamePrefs.BrainOutUnlocked);
        GamePrefs.MaxLevel = 80;
        Assert.True(GamePrefs.BrainOutUnlocked);
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.StarChest);
        Assert.True(GamePrefs.StarChestUnlocked);
        GamePrefs.RemoveFunctionUnlocked(UnlockFunctionType.StarChest);
        Assert.False(GamePrefs.StarChestUnlocked);
    }

    [Fact]
    public void NewFeaturesBringTheirTickets()
    {
        GamePrefs.AdventureUnlocked = true;
        Assert.Equal(5, GamePrefs.Tickets);
        GamePrefs.RemoveTicket();
        // Unlocking again brings no second five: 5 - 1 stays 4.
        GamePrefs.AdventureUnlocked = true;
        Assert.Equal(4, GamePrefs.Tickets);
        // Assigning false doesn't lock it: it reads true afterwards, with its tickets there.
        GamePrefs.BrainOutUnlocked = false;
        Assert.True(GamePrefs.BrainOutUnlocked && GamePrefs.BrainOutTickets == BrainOutConfig.Instance.TicketUnlock);
    }
}
