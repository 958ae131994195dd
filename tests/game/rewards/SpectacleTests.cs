using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Rewards;

/// <summary>What only flies, counts up or celebrates ends with a click, and everything has happened then.</summary>
public sealed class SpectacleTests : PopupTest
{
    [Theory]
    [InlineData("coins")]
    [InlineData("piggy bank")]
    [InlineData("stars")]
    public void AClickEndsWhatFlies(string what)
    {
        float patient = Watch(clicks: false), hasty = Watch(clicks: true);
        Assert.InRange(patient, 1, 5);
        Assert.InRange(hasty, 0, 0.75f);

        // Answers how long it takes.
        float Watch(bool clicks)
        {
            Heard.Clear();
            GamePrefs.Coins = 10;
            Label number = new StageObject("number").Add<Label>();
            UserCoins counter = new StageObject("counter").Add<UserCoins>(counter => counter.Construct(number, new StageObject("icon").Add<Image>()));
            if (what == "coins")
            {
                BaseGiftBox.Take([new ItemData(ItemType.Coin, 50)]);
                RewardFlights.Send([(new ItemData(ItemType.Coin, 50), default)], Hear("next"));
            }
            else if (what == "stars")
            {
                MovingStars.Fly(3, counter.Transform, static _ => { }, Hear("next"));
            }
            else
            {
                PanelHelper.ShowCollectPiggyCoin(20, 5, Hear("next"));
            }
            int sounds = Stage.Sound.Played.Count;
            float seconds = 0;
            for (int frame = 0; Heard.Count == 0 && seconds < 9; frame++, seconds += 1 / 60f)
            {
                if (clicks && frame is 6 or 8)
                    Touch(default, frame == 6 ? TouchPhase.Began : TouchPhase.Ended);
                Stage.Step(1 / 60f);
            }
            Assert.True(Stage.Sound.Played.Count > sounds);
            Pass(8);
            Assert.Equal(["next"], Heard);
            Assert.Equal((what == "coins" ? "60" : "10", false), (number.Text, Stage.Pointers.Locked));
            counter.Object.Destroy();
            return seconds;
        }
    }

    /// <summary>Each thing that follows wants to be seen, too; and clocks don't care.</summary>
    [Fact]
    public void AClickIsForWhatIsShownAndNotForWhatFollows()
    {
        Component first = new StageObject("first").Add<Label>(), second = new StageObject("second").Add<Label>();
        DateTime start = Stage.Time.Date;
        Spectacle.Begin(first);
        Pass(4);
        Touch(default, TouchPhase.Began);
        Pass(1);
        float before = Stage.Time.Now;
        Pass(1);
        Assert.InRange(Stage.Time.Now - before, 1, 5);
        Spectacle.End(first);
        Spectacle.Begin(second);
        before = Stage.Time.Now;
        Pass(8);
        Assert.Equal(1, Stage.Time.Now - before, 0.001f);
        Assert.Equal(14 * 0.125, (Stage.Time.Date - start).TotalSeconds, 0.001);
    }

    /// <summary>A slow folder or server has as much time as ever: else what it has kept would count as lost.</summary>
    [Fact]
    public void AClickHurriesNoService()
    {
        Component owner = new StageObject("owner").Add<Label>();
        Spectacle.Begin(owner);
        Pass(4);
        Manager.Ask<string>(static _ => { }, answer => Heard.Add(answer), "too late", timeout: 10);
        Touch(default, TouchPhase.Began);
        float before = Stage.Time.Now;
        Pass(72);
        Assert.True(Stage.Time.Now - before > 20);
        Assert.Empty(Heard);
        Pass(12);
        Assert.Equal(["too late"], Heard);
    }

    /// <summary>It has let go of the input, and nobody waits for its end.</summary>
    [Fact]
    public void WhatHasFailedHurriesNobody()
    {
        Component owner = new StageObject("owner").Add<Label>();
        Spectacle.Begin(owner, takesKeys: true);
        owner.Fail();
        Touch(default, TouchPhase.Began);
        Pass(1);
        float before = Stage.Time.Now;
        Pass(8);
        Assert.Equal(1, Stage.Time.Now - before, 0.001f);
    }

    /// <summary>However fast time has run, what opens at the end of it is seen from its first moment on.</summary>
    [Fact]
    public void WhatFollowsBeginsAtItsBeginning()
    {
        float part = -1;
        Component shown = new StageObject("shown").Add<Label>();
        Spectacle.Begin(shown);
        Tween.Value(shown, 0, 1, 3, static _ => { }).OnComplete(() =>
        {
            Tween.Value(shown, 0, 1, 1, now => part = now).Ease(EaseType.Linear);
            Stage.Post(() => Spectacle.End(shown));
        });
        Touch(default, TouchPhase.Began);
        for (int frame = 0; part < 0 && frame < 30; frame++)
            Stage.Step(1 / 60f);
        Assert.InRange(part, 0, 3.1f / 60);
    }
}
