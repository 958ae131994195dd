/*
 * Tests when a gift code counts as used. The test class is itself the remote service: it registers
 * as IBrenvikRemote and answers GetGift at once with what is in _items, so a test fills that list
 * before it calls Enter. Enter then opens the popup, types the code and confirms it.
 */
using Brenvik.Server;
using Calvenor.Remote.Brenvik;
using Calvenor.Utils;
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Services;

/// <summary>A code is used up by what it brings: as long as the player would have nothing of it, it stays good, and they hear why.</summary>
public sealed class GiftCodePopupTests : PopupTest, IBrenvikRemote
{
    private const string Code = "GIFT";

    private List<ItemData> _items = [];

    public GiftCodePopupTests() => ServiceLocator.SharedInstance.RegisterService<IBrenvikRemote>(this, reflect: true);

    void IBrenvikRemote.GetGift(string giftCode, Callback<GiftCodeResult, GiftConfig?> callback) =>
        callback(GiftCodeResult.Success, new GiftConfig(giftCode, -1, [.. _items]));

    [Theory]
    [InlineData("RefillLive|1", TextID.Text_Message_Gift_Code_Lives_Full)]
    [InlineData("EventItem|5", TextID.Text_Message_Gift_Code_No_Season)]
    [InlineData("MaxLive|7", TextID.Text_Message_Gift_Code_No_Season)]
    [InlineData("Avatar|8", TextID.Text_Message_Gift_Code_No_Use)]
    [InlineData("RefillLive|1 EventItem|5", TextID.Text_Message_Gift_Code_Lives_Full)]
    [InlineData("RefillLive|1 EventItem|5 Coin|3", TextID.Blank_Text)]
    [InlineData("Live|1", TextID.Blank_Text)]
    public void ACodeStaysGoodAsLongAsItBringsNothing(string gifts, TextID message)
    {
        GamePrefs.SetMaxLevel(20);
        // Full lives and an avatar already owned are what make RefillLive and Avatar|8 worthless
        // to this player.
        GamePrefs.AddFreeLives(GamePrefs.LivesToFull);
        GamePrefs.SetBoughtAvatar((UserAvatarType)8);
        _items = [.. gifts.Split(' ').Select(static gift => new ItemData(gift))];
        Enter();
        bool isGiven = message == TextID.Blank_Text;
        // Blank_Text in a row stands for a code that is given. Claiming it and opening the message
        // exclude each other: one useful item, such as Coin|3 beside two useless ones, is enough
        // to use the code up. Where nothing is useful, the first item's reason is shown.
        Assert.Equal((isGiven, !isGiven), (GamePrefs.ClaimedGiftCode(Code), PanelHelper.GetPopup<IPopupConfirm>()!.IsOpened));
        if (isGiven)
            return;
        Assert.Equal(TextManager.GetText(message), ((BasePopup)PanelHelper.GetInstance<IPopupConfirm>()!).View.Label("message").Text);

        // The same code, a little later.
        Press(Key.Return);
        Pass(8);
        // The remote now answers the same code with coins. It can only be claimed here because the
        // first try did not mark it as used.
        _items = [new ItemData(ItemType.Coin, 3)];
        int coins = GamePrefs.Coins;
        Enter();
        Assert.Equal((coins + 3, true), (GamePrefs.Coins, GamePrefs.ClaimedGiftCode(Code)));
    }

    private static void Enter()
    {
        PanelHelper.OpenPopup<IGiftCode>();
        Pass(8);
        Stage.Input.ReportText(Code);
        // One step lies between typing and Return, so that the text is taken in before it is
        // confirmed.
        Pass(1);
        Press(Key.Return);
        Pass(16);
    }
}
