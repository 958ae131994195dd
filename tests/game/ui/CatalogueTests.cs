/*
 * Checks which picture UIFactory gives when an id has none of its own or the player may not use
 * it. The first test compares pictures by identity, the second goes through GamePrefs, where
 * looking up an avatar can also change the stored choice.
 */
using Tesmer;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.UI;

public sealed class CatalogueTests : PlayerTest
{
    [Fact]
    public void WhatHasNoPictureOfItsOwnShowsTheNearestOne()
    {
        Assert.Equal("goals/icon-none", UIFactory.GetTarget(TargetType.None).Name);
        Assert.Equal("goals/icon-help-ufo", UIFactory.GetTarget(TargetType.HelpUFO).Name);
        Assert.Same(UIFactory.GetUnlockIcon(UnlockFunctionType.StarterReward), UIFactory.GetUnlockIcon(UnlockFunctionType.PremiumReward));
        Assert.Null(UIFactory.GetUnlockIcon(UnlockFunctionType.Hint));
        Assert.Same(UIFactory.GetRushChets(2), UIFactory.GetRushChets(7));
        Assert.Same(UIFactory.GetSpriteItemRewards(ItemType.Live), UIFactory.GetSpriteItemRewards(ItemType.MaxLive));
        Assert.Same(UIFactory.GetCircleButton(ColorType.Green), UIFactory.GetCircleButton(ColorType.Yellow));
        Assert.NotSame(UIFactory.GetRectButton(ColorType.Green), UIFactory.GetRectButton(ColorType.Yellow));
        // The numbers of both pairs lie seven apart, -1 and 6, 1 and 8: the backgrounds go round
        // in both directions.
        Assert.Same(UIFactory.GetBackgroundMapLevelSprite(6), UIFactory.GetBackgroundMapLevelSprite(-1));
        Assert.Same(UIFactory.GetBackgroundMapLevelSprite(1), UIFactory.GetBackgroundMapLevelSprite(8));
    }

    [Fact]
    public void PicturesThatThePlayerDoesNotOwnAreTakenOff()
    {
        GamePrefs.AvatarID = (int)UserAvatarType.Dracula;
        Assert.Equal("characters/avatar-police-officer", UIFactory.MyAvatar.Name);
        // Asking for the picture has also put the stored number back to 0.
        Assert.Equal(0, GamePrefs.AvatarID);
        GamePrefs.AvatarID = -1;
        Assert.Equal("characters/avatar-police-officer", UIFactory.MyAvatar.Name);

        GamePrefs.SetBoughtAvatarBorder(UserAvatarBorderType.Blue);
        GamePrefs.AvatarBorderID = (int)UserAvatarBorderType.Blue;
        // Golden was not bought, so the border goes back to Blue, which was, and not to number 0.
        GamePrefs.AvatarBorderID = (int)UserAvatarBorderType.Golden;
        Assert.Equal("characters/avatar-border-blue", UIFactory.MyAvatarBorder.Name);
        Assert.Equal((int)UserAvatarBorderType.Blue, GamePrefs.AvatarBorderID);
    }
}
