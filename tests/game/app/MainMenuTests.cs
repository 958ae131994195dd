/*
 * Opens the main menu for players in different states and checks what it shows, offers or blocks
 * without being asked. The constructor prepares a date, a save and a camera; a test then sets the
 * player's progress, loads the menu scene where it needs one and lets time pass until the menu has
 * settled. Results are read from labels, popups, the pointer lock and messages that listeners
 * collect. Offers and the cloud save are tested without the menu scene.
 */
using Brenvik;
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.App;

/// <summary>What comes by itself when the main menu opens. The journeys tell the rest.</summary>
public sealed class MainMenuTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each one begins at the same hour with a
    /// freshly loaded game.
    /// </summary>
    public MainMenuTests()
    {
        Stage.Time.Date = new DateTime(2026, 3, 2, 10, 0, 0);
        GameStart.Load();
        new StageObject("camera").Add<Camera>();
    }

    [Fact]
    public void NeitherAnErrorNorAPopupThatNeverAnswersKeepsThePlayerFromTheMap()
    {
        // The exception of the first step is meant to happen here, so the log must not be strict
        // about it.
        Stage.Log.Strict = false;
        bool isThere = false;
        Component host = new StageObject("host").Add<CanvasGroup>();
        host.StartRoutine(PopupSteps.InTurn(host, Fail, FallSilent, Arrive));
        // Too early: the second step is still waiting for its popup. After 64 more the wait has
        // been given up and the third step has had its turn.
        Pass(8);
        Assert.False(isThere);
        Pass(8 * 8);
        Assert.True(isThere);
        // Reaching the last step isn't enough; the player must be able to press something
        // afterwards.
        Assert.False(Stage.Pointers.Locked);

        static IEnumerator<Wait?> Fail()
        {
            // Waits once, so that the error comes in the middle of the routine and not when it
            // starts.
            yield return null;
            throw new InvalidOperationException("a feature is broken");
        }

        static IEnumerator<Wait?> FallSilent()
        {
            // The callback is thrown away, so nobody ever hears that the popup closed. Input is
            // left disabled too, as a popup stuck halfway might leave it.
            yield return PopupSteps.ForPopup(static _ => UserInput.Enabled = false);
        }

        IEnumerator<Wait?> Arrive()
        {
            isThere = true;
            yield break;
        }
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.98f)]
    public void ArrowKeysTurnThePagesWhereverTheMouseIs(float height)
    {
        GamePrefs.SetMaxLevel(4);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        var heard = new List<MainPanelID>();
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, heard.Add);
        // The pointer rests in the middle of the screen or close to one end of it, and the keys
        // must work the same in both places.
        Stage.Input.ReportPointer(new Vector2(Stage.Screen.Width / 2f, Stage.Screen.Height * height));
        Press(Key.Up); // moves the map
        Press(Key.Left);
        Press(Key.Right);
        Press(Key.Right);
        // The menu starts on the level page: left leads to the shop, right back to the levels and
        // right again to the rush. The list is compared whole, so a page opened by the up key
        // would show as well.
        Assert.Equal([MainPanelID.ShopIAP, MainPanelID.SelectLevel, MainPanelID.Rush], heard);
    }

    /// <summary>Popups that had led to the shop, and would never come back, were awaited in the dark.</summary>
    [Fact]
    public void WhoCanPayForNothingSeesTheShopInDaylight()
    {
        GamePrefs.SetMaxLevel(4);
        (GamePrefs.Coins, GamePrefs.FreeTickets) = (0, 0);
        GamePrefs.AddFreeLives(-1);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        foreach (Type type in (Type[])[typeof(IBuyLiveMainMenu), typeof(IBuyTicketMainMenu)])
        {
            // The popup is opened directly and its refill button tapped. With no coins to pay,
            // that leads to the shop.
            Brenvik.BasePopup popup = PoolManager.Instance.GetInstance(type)!;
            ((IPopupRefill)popup).OnShow(null, null);
            Pass(8);
            TapAt(popup.View["refill button"].Transform.Position);
            Pass(8);
        }
        // Checked after both popups have led away, so neither may leave its shade behind.
        Assert.Equal(0, PoolManager.Instance.Shade.Darkness);
    }

    [Fact]
    public void TheMapCannotBePressedThroughAnotherPage()
    {
        GamePrefs.SetMaxLevel(4);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        var corner = new Vector2(Stage.Screen.Width * 0.02f, Stage.Screen.Height / 2f);
        // Nothing covers this place while the map is shown; without this check the later one would
        // prove nothing about the other page.
        Assert.False(IsBlocked());
        PanelHelper.OpenMainPanel(MainPanelID.Setting);
        Pass(8);
        Assert.True(IsBlocked());

        bool IsBlocked()
        {
            Stage.Input.ReportPointer(corner);
            // The reported pointer takes effect with the next step, so the question comes after
            // it.
            Pass(1);
            return UserInput.IsPointerOverStageObject();
        }
    }

    [Fact]
    public void ThatNothingCanBeSavedIsToldWhenThePlayerCanCloseTheMessage()
    {
        GamePrefs.SetMaxLevel(4);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        Component wheel = new StageObject("a turning wheel").Add<CanvasGroup>();
        // Stands for anything that keeps the player from pressing, during which a message could
        // not be closed.
        Stage.Pointers.Lock(wheel);
        // Nothing can be written where a folder lies.
        Directory.CreateDirectory(Stage.PlayerFolder.PathOf(GameDataManager.Filename + ".new"));
        // A change gives the game something to save, and the folder lying there makes the saving
        // fail.
        GamePrefs.Coins++;
        for (int i = 0; i < 3; i++)
        {
            Pass(32);
            Stage.PlayerFolder.Settle();
        }
        // By now the saving has had three rounds to fail, so the silence comes from the lock and
        // not from a save that is still under way.
        Assert.False(IsTold());
        Stage.Pointers.Release(wheel);
        Pass(2);
        Assert.True(IsTold());

        // With autoSpawn off the question only looks, and doesn't create the popup it asks about.
        static bool IsTold() => PanelHelper.GetPopup<IPopupConfirm>(autoSpawn: false) is { IsOpened: true };
    }

    [Fact]
    public void NewsOfTheMapWaitUntilThePlayerIsBackFromTheChallenges()
    {
        GamePrefs.SetMaxLevel(4);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        (MainMenu.NewLevel, MainMenu.ShowSaga) = (true, false);
        // With the map hidden the player is as good as away at the challenges, while a new level
        // waits to be shown.
        PanelHelper.MainSaga!.Object.SetActive(false);
        PanelHelper.GetMainMenu()!.OnShowSaga();
        Pass(16);
        // Waiting must not hold the lock, or the player could never leave the challenges and the
        // wait would never end.
        Assert.False(Stage.Pointers.Locked);
        Assert.False(MainMenu.ShowSaga);
        PanelHelper.MainSaga!.Object.SetActive(true);
        Pass(16);
        Assert.True(MainMenu.ShowSaga);
        Assert.False(Stage.Pointers.Locked);
    }

    /// <summary>On the way back from a level the menu's own counters aren't there yet.</summary>
    [Fact]
    public void TheCoinsOfAWonStageAreCountedInView()
    {
        GamePrefs.SetMaxLevel(30);
        // The inner assignment runs first, so the challenge type is set before the challenge
        // starts, and both get the same value.
        GamePrefs.StartChallenge(GamePrefs.CurrentChallengeType = ChallengeType.Rush);
        (RushManager.CurrentLevel, RushManager.NextLevel, MainGame.LevelType) = (5, 6, LevelType.Rush);
        Stage.Scenes.Load(Scenes.MainMenu);
        // Return is pressed until the reward is open, since other things may come before it; 80
        // tries keep a missing reward from looping for ever.
        for (int i = 0; i < 80 && PanelHelper.GetPopup<IReward>(autoSpawn: false) is not { IsOpened: true }; i++)
            Press(Key.Return);
        Pass(24);
        int landed = 0;
        // Listens only once the reward is open, so that coins counted earlier don't mix with those
        // that fly when it is closed.
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (item, amount) => landed += item == ItemType.Coin ? amount : 0);
        Press(Key.Return);
        for (int i = 0; i < 40 && landed == 0; i++)
            Pass(1);
        Assert.InRange(landed, 1, GamePrefs.Coins);
        // The coins have begun to land, so their counter must be found by now and lie within what
        // the camera sees.
        Vector3 counter = CollectItemRewards.Find(ItemType.Coin)!.Target.Position;
        Assert.True(Camera.Main!.Bounds.Contains(new Vector2(counter.X, counter.Y)));
    }

    [Fact]
    public void WhoPlayedBeforeThereWereNamesHearsOfThemOnce()
    {
        GamePrefs.SetMaxLevel(4);
        // Upgrades from data marked with version 23, which makes this an old player who was never
        // asked for a name.
        VersionHandler.UpdateLocalData(KeyValueList.Deserialize("[v:23]"));
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        Assert.True(IsAsked());
        Press(Key.Escape);
        Pass(8);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        // The first question was closed with escape and not answered, yet opening the menu again
        // must not repeat it.
        Assert.False(IsAsked());

        static bool IsAsked() => PoolManager.Instance.GetInstance(typeof(PopupConfimChangeName), spawn: false)?.IsOpen == true;
    }

    [Fact]
    public void WhoeverMeetsTheLuckyWheelIsLedToItsFirstTurn()
    {
        GamePrefs.SetMaxLevel(4);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        // The level rises after the menu has opened, so the wheel is met while the player looks
        // on.
        GamePrefs.SetMaxLevel(13);
        Messenger.Broadcast(EventID.UnlockFunction, UnlockFunctionType.LuckyWheel, Vector3.Zero);
        var heard = new List<TutorialStepID>();
        Messenger.AddListener<TutorialStepID>(EventID.SetTutorialStep, heard.Add);
        foreach (TutorialStepID step in (ReadOnlySpan<TutorialStepID>)[TutorialStepID.ButtonDailySpin, TutorialStepID.ButtonSpin])
        {
            for (int i = 0; i < 40 && !heard.Contains(step); i++)
                Pass(1);
            // The awaited step must also be the latest one. Only the click that follows lets the
            // lesson go on to the next, so the order matters.
            Assert.Equal(step, heard[^1]);
            ((DialogueManager)PanelHelper.GetInstance<IDialogue>()!).ClickButton();
        }
        Assert.True(PanelHelper.GetInstance<ILuckyWheel>()!.Object.ActiveInTree);
    }

    /// <summary>The page was turning already when the picture took off.</summary>
    [Fact]
    public void AFeatureFindsItsPlaceBehindAnotherPage()
    {
        GamePrefs.SetMaxLevel(4);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        PanelHelper.OpenMainPanel(MainPanelID.Rush);
        // Sent without a step in between, so the page is still turning when the picture has to
        // find its target.
        Messenger.Broadcast(EventID.UnlockFunction, UnlockFunctionType.DailyReward, Vector3.Zero);
        Pass(24);
        Assert.False(Stage.Pointers.Locked);
    }

    /// <summary>Who was quick enough to look at the ranking first could press nothing any more.</summary>
    [Fact]
    public void ALessonBringsThePlayerBackToWhereItsButtonIs()
    {
        GamePrefs.SetMaxLevel(60);
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        MainMenu.OpenFeatures(60);
        Pass(8);
        var dialogue = (DialogueManager)PanelHelper.GetInstance<IDialogue>()!;
        UIRect icon = PanelHelper.GetSagaIcon<SideIcon>(typeof(ILuckyWheel))!.Object.Rect;
        // The listener points at the wheel's icon whatever step is set, so the lesson shown below
        // need not be the wheel's own.
        Messenger.AddListener<TutorialStepID>(EventID.SetTutorialStep, _ => dialogue.SetButtonPosition(icon, static () => { }, flipHand: false));
        PanelHelper.OpenMainPanel(MainPanelID.Live);
        Pass(8);
        // The icon now lies beyond the left edge of the view, so there is a way to go back.
        Assert.False(Camera.Main!.Bounds.Left < icon.Transform.Position.X);
        PanelHelper.ShowTutorial(TutorialStepID.ButtonOpenChest, TextID.Tutorial_Star_Chest, null, isLeft: true, 0);
        Pass(20);
        Assert.True(Camera.Main.Bounds.Left < icon.Transform.Position.X);
        // The hand must point at the icon's place after the page has turned, not at where it was
        // during the turn.
        Assert.True((dialogue.View["pointed place"].Transform.Position - icon.Transform.Position).Length() < 0.1f);
    }

    /// <summary>It ends before the player's eyes, and goes on when the clock was ahead for a moment.</summary>
    [Fact]
    public void WhatTheSeasonLendsGoesWithIt()
    {
        // Ten seconds before midnight; a minute later it is 00:00:50 on the next day and the
        // season is over.
        var day = new DateTime(2026, 11, 3, 23, 59, 50);
        Stage.Time.Date = day;
        RemoteConfig.Init(null, 0);
        Pass(1);
        SpecialEventManager.Init();
        GamePrefs.SetMaxLevel(40);
        MainMenu.OpenFeatures(40);
        (GamePrefs.BoughtSeasonGold, GamePrefs.ExtraMaxLives) = (true, 2);
        GamePrefs.RemoveLife();
        GamePrefs.RemoveLife();
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        LayoutView menu = Stage.Scenes.Find<PanelHome>()!.View;
        LayoutView map = Stage.Scenes.Find<SagaIcons>()!.View;
        // The last round sets the clock back. All that was lent must return, so the end of the
        // season may hide it but not erase it.
        foreach (bool isOver in (ReadOnlySpan<bool>)[false, true, false])
        {
            Stage.Time.Date = day.AddMinutes(isOver ? 1 : 0);
            Pass(8);
            Assert.Equal("5", menu.Label("lives").Text);
            Assert.Equal(isOver, menu.Label("life time").Text == TextManager.GetText(TextID.Full));
            Assert.Equal(isOver, !map["event counter"].ActiveSelf);
            Assert.Equal(isOver ? "characters/avatar-border-white" : "characters/avatar-border-golden", map.Image("portrait border").Sprite!.Name);
            Assert.Equal(isOver ? UserNameType.Default : UserNameType.Golden, UIFactory.MyNameType);
        }
    }

    /// <summary>However many there are, three fly; the last one stands for the rest.</summary>
    [Theory]
    [InlineData(2, "7/20 8/20 9/20")]
    [InlineData(10, "7/20 8/20 9/20 17/20")]
    public void TheStarChestCountsEachStarThatLands(int won, string expected)
    {
        GamePrefs.SetMaxLevel(40);
        MainMenu.OpenFeatures(40);
        // Both numbers start at 7, so opening the menu finds no new stars to collect.
        GamePrefs.ChestStars = StarChest.PreStarNumber = 7;
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(16);
        SideIcon icon = PanelHelper.GetSagaIcon<SideIcon>(typeof(IOpenChest))!;
        var seen = new List<string>();
        GamePrefs.ChestStars += won;
        icon.StartRoutine(StarChest.CheckCollectNewStars());
        for (int frame = 0; frame < 40; frame++)
        {
            Pass(1);
            // Forty looks give only as many entries as there were different texts. With 10 won
            // stars the first two add one each, giving 8 and 9, and the third adds the other
            // eight, giving 17.
            seen.SafeAdd(icon.View.Label("time").Text);
        }
        Assert.Equal(expected, string.Join(' ', seen));
    }

    /// <param name="wins">Won levels from one offer to the next.</param>
    [Theory]
    [InlineData(20, new[] { 3, 2, 3, 2 })]
    [InlineData(40, new[] { 2, 2, 2 })]
    public void AnOfferComesOnANewDayAndThenEveryFewLevels(int level, int[] wins)
    {
        GamePrefs.SetMaxLevel(level);
        OfferRotation.CheckDay();
        Assert.True(OfferRotation.IsDue());
        OfferRotation.Next();
        // A second look on the same day must not bring the offer back.
        OfferRotation.CheckDay();
        Assert.False(OfferRotation.IsDue());
        MainMenu.NewLevel = true;
        foreach (int expected in wins)
        {
            // Each question stands for one won level, as nothing else changes between them. The
            // count starts at 1, so a 3 means two refusals and then an offer. At level 20 the gaps
            // alternate between 3 and 2; at level 40 they stay at 2.
            int won = 1;
            while (!OfferRotation.IsDue())
                won++;
            Assert.Equal(expected, won);
            OfferRotation.Next();
        }
    }

    /// <param name="passed">Since the offer began, in times of its length.</param>
    /// <param name="marker">0 calls out a new offer on the shop's tab.</param>
    [Theory]
    [InlineData(0.5f, false, true, -1)]
    [InlineData(0.5f, true, false, 1)]
    [InlineData(1.5f, false, false, 1)]
    [InlineData(1.5f, true, false, 1)]
    [InlineData(2.1f, false, true, 0)]
    [InlineData(2.1f, true, true, 0)]
    public void TheSuperOfferRestsBeforeAnotherOneComes(float passed, bool isBought, bool isOffered, int marker)
    {
        GamePrefs.SetMaxLevel(20);
        // Moves the start back by a multiple of the offer's length: 0.5 is in the middle of it,
        // 1.5 in the rest that follows, and at 2.1 the next one has begun, whether or not the last
        // was bought. The marker starts at -1, so that an untouched one can be told from 0 and 1.
        GamePrefs.SpecialBundleStartTime = TimeHelper.CurrentDateTime.AddSeconds(-passed * Configs.SpecialBundleSeconds);
        (GamePrefs.IsBuySuperOffer, GamePrefs.NewSuperBundlePack) = (isBought, -1);
        MainMenu.CheckSpecialBundle();
        Assert.Equal((isOffered, marker), (MainMenu.HasSupperOffer, GamePrefs.NewSuperBundlePack));
    }

    [Theory]
    [InlineData(AnswerMode.Yes, TextID.Text_Sync_Success, TextID.Text_Button_Synced)]
    [InlineData(AnswerMode.No, TextID.Text_Sync_Fail, TextID.Text_Sync_Cloud)]
    [InlineData(AnswerMode.Never, TextID.Message_Request_Timeout, TextID.Text_Sync_Cloud)]
    public void TheSettingsTellWhatCameOfTheCloudSave(AnswerMode answer, TextID told, TextID shown)
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        var cloud = new FolderCloud(folder);
        (Stage.Services.Account, Stage.Services.CloudSaves) = (cloud, cloud);
        Stage.Services[OutsideService.Games] = answer;
        StageObject page = PanelHelper.GetInstance<ISetting>()!.Object;
        page.SetActive(true);
        var buttons = new List<CommonButton>();
        page.CollectInChildren(buttons);
        // Found by its text before the press and kept, since the text changes when the saving
        // succeeds.
        CommonButton sync = buttons.Find(static button => button.Object.GetInChildren<Label>()?.Text == TextManager.GetText(TextID.Text_Sync_Cloud))!;
        Assert.True(sync.OnClickButton());
        // Waits for the message, whichever it is; a service that never answers brings it only
        // after its timeout.
        for (int i = 0; i < 200 && PanelHelper.GetInstance<IPopupConfirm>(autoSpawn: false) == null; i++)
        {
            Pass(1);
            // A disk is never so slow as this game is fast.
            Stage.Services.Settle(TimeSpan.FromSeconds(10));
        }
        LayoutView message = ((Brenvik.BasePopup)PanelHelper.GetInstance<IPopupConfirm>()!).View;
        Assert.Equal(TextManager.GetText(told), message.Label("message").Text);
        Assert.Equal(TextManager.GetText(shown), sync.Object.GetInChildren<Label>()!.Text);
        Directory.Delete(folder, recursive: true);
    }
}
