/*
 * Opens and closes the lucky wheel twice over the menu's music and checks that the wheel's piece
 * plays during each visit and the menu's piece afterwards.
 */
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Rewards;

public sealed class WheelMusicTests : PopupTest
{
    /// <summary>The menu's piece may still be on its way back when the wheel comes again.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(24)]
    public void TheWheelGivesTheMenuItsMusicBackHoweverSoonItIsOpenedAgain(int framesBetween)
    {
        SoundManager.PlayMusic("MainMenuBGM");
        Pass(16);
        for (int visit = 0; visit < 2; visit++)
        {
            PanelHelper.OpenPopup<ILuckyWheel>();
            Pass(16);
            Assert.Equal("Spin_BGM", Stage.Sound.Music.Clip!.Name);
            PanelHelper.ClosePopup<ILuckyWheel>();
            // Makes 3 or 26 passes, so the second visit begins sooner or later after the first has
            // closed.
            Pass(2 + framesBetween);
        }
        Pass(24);
        Assert.Equal("MainMenuBGM", Stage.Sound.Music.Clip!.Name);
    }
}
