/*
 * Checks the counters for coins and lives against the labels and the icon that the constructor
 * makes. A counter shows nothing until Construct gives it its labels; from then on it follows
 * messages and the clock. Time has to pass before most results can be read, because coins roll and
 * lives come back by the second.
 */
using Tesmer;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.UI;

public sealed class CounterTests : PlayerTest
{
    private readonly Label _number;
    private readonly Label _time;
    private readonly Image _icon;

    public CounterTests()
    {
        _number = new StageObject("number").Add<Label>();
        _time = new StageObject("time").Add<Label>();
        _icon = new StageObject("icon").Add<Image>();
    }

    [Fact]
    public void CoinsRollToTheirNumberAndAreNeverShownBelowNone()
    {
        GamePrefs.Coins = 100;
        UserCoins counter = new StageObject("coins").Add<UserCoins>();
        counter.Construct(_number);
        // The first number stands there at once; only later changes roll.
        Assert.Equal("100", _number.Text);

        GamePrefs.Coins = 200;
        Pass(2);
        Assert.InRange(int.Parse(_number.Text), 101, 199);
        Pass(4);
        Assert.Equal("200", _number.Text);

        // 200 less 250 is -50: the label stops at 0, but the counter remembers the debt, so 60
        // more make 10. The message about lives must not touch the coins.
        Messenger.Broadcast(EventID.ItemChanged, ItemType.Coin, -250);
        Messenger.Broadcast(EventID.ItemChanged, ItemType.Live, 3);
        Pass(8);
        Assert.Equal(("0", -50), (_number.Text, counter.CurrentCoin));
        Messenger.Broadcast(EventID.ItemChanged, ItemType.Coin, 60);
        Pass(8);
        Assert.Equal("10", _number.Text);
    }

    [Fact]
    public void TheFirstLookAtLivesBringsAFullSetAndALostOneComesBack()
    {
        TextManager.Init();
        UserLives counter = Open<UserLives>();
        Assert.Equal((GamePrefs.MaxLives.ToString(), "Full"), (_number.Text, _time.Text));

        GamePrefs.RemoveLife();
        Pass(8);
        Assert.Equal((GamePrefs.MaxLives - 1).ToString(), _number.Text);
        // One second has passed since the life was lost, so one is missing from the full waiting
        // time.
        Assert.Equal((Configs.FreeLifeSeconds - 1).ToHHMMSSString(), _time.Text);
        TextManager.SetCurrentLanguage(LanguageType.German);
        // A new language must not write "Full" or anything else over the running time.
        Assert.Equal((Configs.FreeLifeSeconds - 1).ToHHMMSSString(), _time.Text);

        PassHours(1);
        Pass(16);
        Assert.Equal((GamePrefs.MaxLives.ToString(), TextManager.GetText(TextID.Full)), (_number.Text, _time.Text));
        Assert.True(counter.Finished);
    }

    [Fact]
    public void WhileNoLifeCanBeLostTheCounterTellsHowLong()
    {
        Open<UserLives>();
        GamePrefs.AddUnlimitedLives(60, broadcast: true);
        Assert.Equal("ui/icon-life-unlimited", _icon.Sprite!.Name);
        // The broadcast alone changes the display, before any time passes: the number is hidden
        // and the 60 seconds stand in the time label.
        Assert.Equal((false, "01:00"), (_number.Object.ActiveSelf, _time.Text));
        Pass(8 * 61);
        Assert.Equal("ui/icon-life", _icon.Sprite!.Name);
        Assert.Equal((true, GamePrefs.Lives.ToString()), (_number.Object.ActiveSelf, _number.Text));
    }

    private T Open<T>() where T : SupplyCounter, new()
    {
        T counter = new StageObject("counter").Add<T>();
        // UserLives needs the icon and the time label as well, while UserCoins is content with the
        // number.
        counter.Construct(_number, _icon, _time);
        return counter;
    }
}
