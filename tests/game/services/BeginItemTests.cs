/*
 * Tests the items a player may pick before a level, on the level screen and on the riddle screen.
 * A test switches the feature on and sets the stock in GamePrefs before it opens a screen, then
 * presses the item's button and asks MainGame.HasBeginItem whether it is chosen. The Press helpers
 * find the button by the name of the item.
 */
using Brenvik;
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Services;

/// <summary>What players take along into a level. It is off in the game.</summary>
public sealed class BeginItemTests : PopupTest
{
    [Fact]
    public void ThingsAreChosenBoughtOrNotOpenYet()
    {
        Configs.EnableBeginBooster = true;
        GamePrefs.SetMaxLevel(17);
        // Adds the difference, so the player has exactly 15 coins whatever they began with. The
        // purchase below takes all 15 and leaves three AddMoves.
        GamePrefs.AddCoins(15 - GamePrefs.Coins);
        (GamePrefs.NextCars, GamePrefs.AddMoveUnlocked) = (2, true);
        PanelHelper.ShowLevelInfo(17, null);
        Pass(8);
        Press(BeginItemType.NextCar);
        Assert.True(MainGame.HasBeginItem(BeginItemType.NextCar));
        Press(BeginItemType.NextCar);
        Assert.False(MainGame.HasBeginItem(BeginItemType.NextCar));

        Press(BeginItemType.AddMove);
        // The offer may be held under either of two interfaces, so one open popup is enough.
        Assert.True(PanelHelper.GetInstance<IBuyItemByCoin>() is PopupBuyItemByCoin { IsOpen: true } || PanelHelper.GetInstance<IBuyItemByCoinMainMenu>() is PopupBuyItemByCoin { IsOpen: true });
        Press(Key.Return);
        // What was bought is shown and goes by itself.
        Pass(40);
        Assert.Equal((0, 3), (GamePrefs.Coins, GamePrefs.AddMoves));
        Press(BeginItemType.AddMove);
        Assert.True(MainGame.HasBeginItem(BeginItemType.AddMove));

        PanelHelper.ShowLevelInfo(16, null);
        // Opening the screen for another level drops the choice made before, though the item is
        // still in stock.
        Assert.False(MainGame.HasBeginItem(BeginItemType.AddMove));
    }

    [Fact]
    public void RiddlesLetThemBeTakenAlongToo()
    {
        Configs.EnableBeginBooster = true;
        GamePrefs.SetMaxLevel(80);
        (GamePrefs.NextCars, GamePrefs.BrainOutTickets) = (1, 1);
        PanelHelper.ShowBrainOut(level => Heard.Add($"play {level}"), null);
        Pass(8);
        Press<IPopupBrainOutNew>(BeginItemType.NextCar);
        Assert.True(MainGame.HasBeginItem(BeginItemType.NextCar));
        Press(Key.Return);
        Assert.Equal(["play 1"], Heard);
    }

    private static void Press(BeginItemType type) => Press<INewLevelInfo>(type);

    private static void Press<T>(BeginItemType type) where T : class, IPopup
    {
        var buttons = new List<CommonButton>();
        PanelHelper.GetInstance<T>()!.Object.CollectInChildren(buttons);
        // The button's object must bear the name of the enum value. If none does, Find gives null
        // and the test ends with an exception.
        buttons.Find(button => button.Object.Name == type.ToString())!.OnClickButton();
        Pass(8);
    }
}
