/*
 * Tests how the game deals with its supplier of ads: films for a reward, ads between screens,
 * repeated loading, and the shop's promise to end them. A test puts an IAds into
 * Stage.Services.Ads before it calls AdsManager or opens the shop, then moves time on with Pass,
 * where eight steps make a second. Results go into Heard as text, so a missing or doubled answer
 * shows in the comparison. One test walks through the loading tips instead.
 */
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Services;

/// <summary>Each question for a film gets one answer, and the game hears of pauses afterwards.</summary>
public sealed class AdsTests : PopupTest
{
    [Theory]
    [InlineData(AnswerMode.Yes, 8, Key.Return, RewardedVideoResult.Rewarded)]
    [InlineData(AnswerMode.Yes, 8, Key.Escape, RewardedVideoResult.Rewarded)]
    [InlineData(AnswerMode.Yes, 4, Key.Escape, RewardedVideoResult.Closed)]
    [InlineData(AnswerMode.No, 8, Key.Return, RewardedVideoResult.NotReady)]
    [InlineData(AnswerMode.Never, 8, Key.Return, RewardedVideoResult.NotReady)]
    public void EachFilmHasOneEnd(AnswerMode mode, int seconds, Key key, RewardedVideoResult expected)
    {
        (Stage.Web.Online, Stage.Web.Reach) = (true, Reach.Local);
        Stage.Web.StandIn = static _ => new WebAnswer { Outcome = WebOutcome.Answered, Status = 204 };
        Stage.Services[OutsideService.Ads] = mode;
        Stage.Services.Ads = new HouseCards();
        AdsManager.ShowRewardedVideo(result => Heard.Add(result.ToString()), "test");
        Assert.Equal(mode != AnswerMode.No, AdsManager.ShowingAd);
        // Eight seconds are enough for the reward whichever key follows. Four are not, and Escape
        // then gives Closed.
        Pass(8 * seconds);
        Press(key);
        // Fifty more seconds and another key press give a second answer the time to turn up, yet
        // Heard must still hold just one.
        Pass(8 * 50);
        Press(Key.Return);
        Assert.Equal([expected.ToString()], Heard);
        Assert.False(AdsManager.ShowingAd);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(500)]
    public void NoTipComesTwiceBeforeAllWereSeen(int level)
    {
        List<TextID> seen = [];
        TextID next;
        while (!seen.Contains(next = LoadingTips.GetCard(level).Sentence))
            seen.Add(next);
        // The loop stops at the first repeat and keeps it in next. It has to be the tip that began
        // the round, not one from its middle.
        Assert.Equal(seen[0], next);
        Assert.Equal(level < 12, seen.Contains(TextID.TutorialD_Match3Cars));
        Assert.True(level == 1 || seen.Count > 5);
    }

    [Fact]
    public void NothingStandsBetweenTwoScreens()
    {
        Stage.Services.Ads = new HouseCards();
        AdsManager.ShowInterstitial(result => Heard.Add(result.ToString()));
        GamePrefs.AdsRemoved = true;
        AdsManager.ShowInterstitial(result => Heard.Add(result.ToString()));
        Assert.Equal(["NotReady", "Removed"], Heard);
    }

    [Fact]
    public void WhatCantBeHadIsAskedForLaterAndLater()
    {
        (Stage.Web.Online, Stage.Web.Reach) = (true, Reach.Local);
        Stage.Web.StandIn = static _ => new WebAnswer { Outcome = WebOutcome.Answered, Status = 204 };
        var ads = new NoFilms();
        Stage.Services.Ads = ads;
        // New players wait five seconds before the first question.
        Pass(8 * 900);
        // The gaps are 10, 70, 130, 190 and 250 seconds, each 60 longer than the one before. The
        // next question would come at 965, after the 900 seconds that pass here.
        Assert.Equal([5, 15, 85, 215, 405, 655], ads.Times.Select(static time => (int)time));
    }

    /// <summary>The shop says that any purchase ends them, as long as that is worth something.</summary>
    [Theory]
    [InlineData(16, true, false, true)]
    [InlineData(15, true, false, false)]
    [InlineData(16, false, false, false)]
    [InlineData(16, true, true, false)]
    public void NobodyIsPromisedAnEndOfWhatThereIsNot(int level, bool hasAds, bool hasBought, bool isPromised)
    {
        Stage.Services.Ads = hasAds ? new AllAds() : new HouseCards();
        GamePrefs.SetMaxLevel(level);
        GamePrefs.AdsRemoved = hasBought;
        PanelHelper.OpenShopIngame();
        // The promise needs level 16, a service with ads and no earlier purchase. Each of the
        // other rows takes away one of the three.
        Assert.Equal(isPromised, ((Brenvik.BasePopup)PanelHelper.GetInstance<IShopInGame>()!).View["no ads"].ActiveSelf);
    }

    private sealed class NoFilms : IAds
    {
        public List<float> Times { get; } = [];

        public void Load(AdKind kind, Action<AdError?> then)
        {
            if (kind == AdKind.RewardedVideo)
                Times.Add(Stage.Time.Now);
            // The answer is posted, not called from within Load, and it carries a value, where
            // AllAds reports success with null.
            Stage.Post(() => then(AdError.None));
        }

        public bool IsLoaded(AdKind kind) => false;

        public void Show(AdKind kind, Action<bool> then) => throw new InvalidOperationException("there is none");
    }
}
