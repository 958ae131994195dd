/*
 * Checks what losing, winning, restarting and buying do to lives, coins and helpers, and which
 * popups follow. Start opens a fresh stage and brings a level to its first move; a test then acts
 * on the level or presses buttons and keys in popups, lets time pass and compares GamePrefs,
 * Shares and what IsOpen says. Win reaches the goal without playing. Popups are looked up by their
 * interfaces, and the callbacks given to them write into _heard.
 */
using Brenvik;
using Tesmer;
using TootleTown.Workshop.Levels;

namespace TootleTown.Tests.Game.LevelPlay;

/// <summary>What levels cost, and what a player who loses is offered.</summary>
public sealed class LevelRuleTests : GameTest
{
    /// <summary>
    /// The test framework makes a new instance for each test case, so this begins empty.
    /// </summary>
    private readonly List<string> _heard = [];

    /// <summary>
    /// Read anew at each use, because a restart puts another MainGame in the place of the old one.
    /// </summary>
    private static MainGame Level => MainGame.Instance!;

    [Theory]
    [InlineData(7, null)]
    [InlineData(8, typeof(IAddMove))]
    [InlineData(9, typeof(IAddMoveOption))]
    public void OffersOfMoreMovesComeWithThePlayersProgress(int level, Type? offer)
    {
        Start(level);
        Level.GameController.ShowNoMoreMoves(0, true, false);
        Pass(8);
        // Exactly one of the three may be open. Where the case names no offer, the player goes
        // straight to ILevelFailed.
        Type[] open = [.. new[] { typeof(IAddMove), typeof(IAddMoveOption), typeof(ILevelFailed) }.Where(IsOpen)];
        Assert.Equal([offer ?? typeof(ILevelFailed)], open);
    }

    /// <summary>Never for beginners, always when they begin, then after each third win, later after each second.</summary>
    [Theory]
    [InlineData(-1, "------")]
    [InlineData(0, "++++++")]
    [InlineData(1, "--+--+")]
    [InlineData(30, "-+-+-+")]
    public void AdvertisementsComeWithThePlayersProgress(int levelsBehindTheFirst, string wins)
    {
        Start(LevelUnlockFunctionTableAsset.Instance.UnlockShowAdsWinGame + levelsBehindTheFirst);
        // Each call counts as a further win, so the calls must come in order on one level. The
        // characters of wins only give their number here: "--+--+" is six calls, with the third
        // and sixth due.
        Assert.Equal(wins, string.Concat(wins.Select(_ => Level.GameController.IsInterstitialDue() ? '+' : '-')));
    }

    /// <summary>What the notes on levels say of them can be compared with what is true today.</summary>
    [Fact]
    public void BotsHaveTheSameOddsWhateverTheyHavePlayedBefore()
    {
        var before = Win("130");
        // Another level in between would shift the second result if anything were carried over
        // from game to game. That it isn't empty shows that it was really played.
        Assert.NotEmpty(Win("12"));
        Assert.Equal(before, Win("130"));

        static List<(int, int)> Win(string name)
        {
            (_, Func<LevelData> read, bool hasGarage) = LevelCommand.Find(name);
            return Bot.All[0].Win(read, hasGarage, games: 20);
        }
    }

    [Fact]
    public void NobodySellsMovesWhenEveryLaneIsFull()
    {
        Start(9, played: "[a:-1,b:9,c:1,d:1_2_3,e:1_0_0_0_0,f:1_0_0,g:1,h:2,i:[21_3|41],o:15]");
        Level.Deploy(0, 0);
        for (int i = 0; i < 100 && !IsOpen(typeof(ILevelMessage)); i++)
            Pass(1);
        // No moves are left, which on level 9 would normally bring IAddMoveOption. Here the
        // message comes in its place, and putting it away mustn't lead to the offer either.
        Assert.Equal(0, Level.RemainingMoves);
        Pass(8);
        Assert.True(IsOpen(typeof(ILevelMessage)));
        Press(Key.Return);
        Assert.False(IsOpen(typeof(ILevelMessage)));
        Assert.False(IsOpen(typeof(IAddMoveOption)));
    }

    [Theory]
    [InlineData(8, 1, 0)]
    [InlineData(9, 1, 1)]
    public void OnlyALevelThatWasReallyPlayedBecomesKinder(int usedMoves, int losses, int countedLosses)
    {
        Start(9);
        // The cases depend on this number: 8 of 17 moves are less than half and raise only the
        // first count, 9 are more than half and raise both.
        Assert.Equal(17, Level.StartMoves);
        Level.RemainingMoves -= usedMoves;
        Level.GameController.OnLose();
        Assert.Equal((losses, countedLosses), (GamePrefs.MaxLevelLoseCount, GamePrefs.MaxLevelLoseCount2));
    }

    [Fact]
    public void BeginningAnewCostsALifeAndNothingBeforeLivesCount()
    {
        Start(9);
        int lives = GamePrefs.Lives;
        Messenger.Broadcast(EventID.SettingRestart);
        Pass(8);
        Assert.True(IsOpen(typeof(IConfirmRestart)));
        // Enter means to go on playing, so nothing may change. The restart hangs on the negative
        // button, which is pressed the second time.
        Press(Key.Return);
        Assert.Equal((lives, 0), (GamePrefs.Lives, GamePrefs.MaxLevelLoseCount));

        Messenger.Broadcast(EventID.SettingRestart);
        Pass(8);
        PanelHelper.GetInstance<IConfirmRestart>()!.Object.Get<PopupConfirmRestartOrQuit>()!.View.Button("negative button").OnClickButton();
        Pass(40);
        Assert.Equal((lives - 1, 1), (GamePrefs.Lives, GamePrefs.MaxLevelLoseCount));

        // Start opens a new stage, so nothing of level 9 remains. On level 2 the question is
        // another popup than the one that costs a life above.
        Start(2);
        Messenger.Broadcast(EventID.SettingRestart);
        Pass(8);
        Assert.True(IsOpen(typeof(IPopupConfirmOption)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWinThatComesWhileAPopupIsOpenIsKeptUntilThatCloses(bool byKey)
    {
        Start(5);
        Cell pad = FirstPad();
        Level.Deploy(pad.Row, pad.Column);
        PanelHelper.OpenPopup<ISettingInGame>();
        Win();
        Pass(60);
        Assert.False(IsOpen(typeof(ILevelComplete)));
        // The progress is stored at once; only the popup that celebrates it waits.
        Assert.Equal(6, GamePrefs.MaxLevel);

        if (byKey)
            Press(Key.Escape);
        else
            PanelHelper.ClosePopup<ISettingInGame>();
        for (int i = 0; i < 10 && !IsOpen(typeof(ILevelComplete)); i++)
            Pass(1);
        Assert.True(IsOpen(typeof(ILevelComplete)));
    }

    [Fact]
    public void ALevelWonWhileThePlayerIsAskedWhetherToLeaveIsReportedAsWon()
    {
        Start(9);
        // Read after the level has begun. The win adds one to this number, and pressing the button
        // for leaving afterwards must not turn the win into something else.
        int lives = GamePrefs.Lives;
        Cell pad = FirstPad();
        Level.Deploy(pad.Row, pad.Column);
        Messenger.Broadcast(EventID.SettingQuit);
        Win();
        Pass(60);
        PanelHelper.GetInstance<IConfirmRestart>()!.Object.Get<PopupConfirmRestartOrQuit>()!.View.Button("negative button").OnClickButton();
        Pass(8);
        Assert.Equal((EndType.Win, lives + 1), (Shares.EndLevelData!.EndType, GamePrefs.Lives));
    }

    /// <summary>Nobody pays for a new start, and hears why there is none.</summary>
    [Theory]
    [InlineData(EndType.Restart)]
    [InlineData(EndType.Lose)]
    public void AnAdventureWhoseTimeIsOverEndsWhenThePlayerBeginsAnew(EndType reported)
    {
        Start(90, static () =>
        {
            GamePrefs.CurrentChallengeType = ChallengeType.Adventure;
            GamePrefs.StartChallenge(ChallengeType.Adventure);
            MainGame.LevelType = LevelType.Adventure;
        });
        // The real menu isn't needed to see where the player ends up, so a scene with a camera
        // stands in its place.
        Stage.Scenes.Register(Scenes.MainMenu, static () => new StageObject("Camera").Add<Camera>());
        // The adventure was started inside Start, at the stage's date; two days later its time is
        // over while the level is still open.
        Stage.Time.Date = Stage.Time.Date.AddDays(2);
        if (reported == EndType.Lose)
        {
            // Closing the offer of moves loses the level, so the retry popup follows and the end
            // has been reported as Lose before the new start is asked for. The other way reports
            // Restart.
            Level.OnCloseAddMove();
            Pass(40);
            PanelHelper.GetInstance<IRetryAndHelp>()!.Object.Get<PopupRetryAndHelp>()!.View.Button("retry button").OnClickButton();
        }
        else
        {
            Messenger.Broadcast(EventID.SettingRestart);
            Pass(8);
            PanelHelper.GetInstance<IConfirmRestart>()!.Object.Get<PopupConfirmRestartOrQuit>()!.View.Button("negative button").OnClickButton();
        }
        Pass(8);
        Assert.True(IsOpen(typeof(IPopupConfirm)));
        Press(Key.Return);
        Pass(8);
        Assert.Equal((reported, Scenes.MainMenu), (Shares.EndLevelData.EndType, Stage.Scenes.Active.Name));
    }

    /// <summary>Nothing is open between the shop, the store and what it says.</summary>
    [Fact]
    public void AWinThatComesInTheShopWaitsUntilThePlayerHasLeftIt()
    {
        Start(9);
        GameStart.StandIn();
        Level.Deploy(FirstPad().Row, FirstPad().Column);
        PanelHelper.OpenPopup<IShopInGame>();
        Win();
        Pass(60);
        PanelHelper.GetInstance<IShopInGame>()!.Object.GetInChildren<ShopIAP>()!.Buy(TypeIAP.coin_299);
        // In the order in which the player meets them: the store lies over the shop, its answer
        // follows, and the shop is there again at the end.
        foreach (Type popup in (Type[])[typeof(IPracticeStore), typeof(IPopupConfirm), typeof(IShopInGame)])
        {
            // Looks at every frame for two seconds, since the popup of the win might slip into the
            // gap after one closes. If it does, the loop stops and the check below fails.
            for (int frame = 0; frame < 120 && !IsOpen(typeof(ILevelComplete)); frame++)
                Stage.Step(1 / 60f);
            Assert.True(IsOpen(popup));
            Assert.False(IsOpen(typeof(ILevelComplete)));
            // The key is down for one frame only, so that one press closes one popup.
            Stage.Input.ReportKey(Key.Escape, true);
            Stage.Step(1 / 60f);
            Stage.Input.ReportKey(Key.Escape, false);
        }
        Pass(16);
        Assert.True(IsOpen(typeof(ILevelComplete)));
    }

    [Theory]
    [InlineData(0, 9, "14", 1)]
    [InlineData(1, 19, "30", 2)]
    [InlineData(5, 29, "48", 3)]
    public void MoreMovesComeWithMoreHelpersEachTime(int boughtCount, int price, string worth, int helpers)
    {
        Start(9);
        // Exactly the price, so that a successful purchase leaves 0 coins.
        GamePrefs.Coins = price;
        int owned = CountHelpers();
        PanelHelper.ShowAddMoveOption(boughtCount, moves => _heard.Add(moves.ToText()), () => _heard.Add("closed"), false);
        Pass(8);
        LayoutView view = PanelHelper.GetInstance<IAddMoveOption>()!.Object.Get<PopupAddMoveOption>()!.View;
        Assert.Equal((price.ToText(), worth), (view.Label("price").Text, view.Label("old price").Text));
        Press(Key.Return);
        Assert.Equal((0, owned + helpers), (GamePrefs.Coins, CountHelpers()));
        // Coins and helpers change with the purchase, but the moves are handed over only after
        // Enter has put away what comes next. The loop allows ten presses for that.
        Assert.Empty(_heard);
        for (int i = 0; i < 10 && _heard.Count == 0; i++)
        {
            Pass(8);
            Press(Key.Return);
        }
        Assert.Equal(["5"], _heard);
    }

    [Fact]
    public void WhoGivesUpABonusIsWarnedOnce()
    {
        Start(9);
        PanelHelper.ShowAddMoveOption(0, null, () => _heard.Add("closed"), false);
        // With this set, the first Escape only brings the warning and calls nobody; the second one
        // closes.
        PanelHelper.GetInstance<IAddMoveOption>()!.NeedConfirm = true;
        Pass(8);
        Press(Key.Escape);
        Assert.Empty(_heard);
        Press(Key.Escape);
        Assert.Equal(["closed"], _heard);
    }

    [Fact]
    public void WhoHasNoLifeLeftCanBuySomeOrLeave()
    {
        Start(9);
        Stage.Scenes.Register(Scenes.MainMenu, static () => new StageObject("Camera").Add<Camera>());
        // Takes away as many lives as there are, which leaves none whatever the stage began with.
        GamePrefs.AddFreeLives(-GamePrefs.Lives);
        Level.OnCloseAddMove();
        Pass(40);
        Assert.True(IsOpen(typeof(IRetry)));
        // Enter asks for another try, which without a life leads to the purchase. Escape there
        // goes back one popup, and only the next Escape leaves the level.
        Press(Key.Return);
        Assert.True(IsOpen(typeof(IBuyLiveIngame)));
        Press(Key.Escape);
        Assert.True(IsOpen(typeof(IRetry)));
        Press(Key.Escape);
        Pass(8);
        Assert.Equal(Scenes.MainMenu, Stage.Scenes.Active.Name);
    }

    [Theory]
    [InlineData(Key.Escape, "closed", LevelType.None, 0)]
    [InlineData(Key.Return, "play 12", LevelType.Saga, 12)]
    public void TheCardOfALevelNamesItUntilItIsPutAway(Key key, string answer, LevelType levelType, int level)
    {
        Start(20);
        // Start leaves its own level in the context; cleared first, the values below can only come
        // from the card.
        Context.ClearLevel();
        PanelHelper.ShowLevelInfo(12, chosen => _heard.Add($"play {chosen.ToText()}"), onClose: () => _heard.Add("closed"));
        Assert.Equal((LevelType.Saga, 12), (Context.LevelType, Context.Level));
        Pass(8);
        Press(key);
        Assert.Equal([answer], _heard);
        // Putting the card away clears the context again, while playing keeps it, since the chosen
        // level is about to begin.
        Assert.Equal((levelType, level), (Context.LevelType, Context.Level));
    }

    [Fact]
    public void AMissingLevelCostsNothingAndLeadsToTheMap()
    {
        // Start can't be used here, as it insists that the level gets to its first move. The lives
        // are read before the scene is built, so that a life taken on the way in would be noticed.
        Stage.Open(seed: 1);
        GameStart.Load();
        MainMenu.OpenFeatures(9);
        int lives = GamePrefs.Lives;
        (GamePrefs.MaxLevel, GamePrefs.CurrentLevel) = (9, 99999);
        LevelScene.Build();
        Pass(16);
        Assert.True(IsOpen(typeof(IPopupConfirm)));
        Press(Key.Return);
        Pass(40);
        Assert.Equal((Scenes.MainMenu, lives), (Stage.Scenes.Active.Name, GamePrefs.Lives));
    }

    [Fact]
    public void WhatIsTakenAlongWorksInOneLevel()
    {
        Start(21, static () =>
        {
            MainGame.SetBeginItem(BeginItemType.AddMove, true);
            MainGame.SetBeginItem(BeginItemType.DoubleMana, true);
            MainGame.SetBeginItem(BeginItemType.NextCar, true);
            MainGame.SetBeginItem(BeginItemType.NextCar, false);
        }, played: "[b:9,c:9,e:1_0_0_0_0,f:1_0_0,g:1,h:4,i:[21_3|42_3_1|42_3_1|41],o:6]");
        Pass(8);
        Assert.Equal((Level.StartMoves + Configs.MovesPerItemAddmoves, true), (Level.RemainingMoves, Level.HasDoubleMana));
        Assert.NotEqual(CarType.None, Level.CurrentCarType);
        // The item was used up when the level began, so the next level starts without it.
        Assert.False(MainGame.HasBeginItem(BeginItemType.AddMove));
        // Three cars bring the six sparks that this garage wants.
        Level.Deploy(0, 0);
        // Six sparks from three cars are two for each, which is the doubled mana at work; with
        // single sparks the garage would stay half full and give no Joker.
        Pass(80);
        Assert.Equal(CarType.Joker, Level.CurrentCarType);
    }

    [Fact]
    public void ExchangingTheCarInHandUsesACardAndNoMove()
    {
        Start(9);
        GamePrefs.ChangeCars = 1;
        (CarType car, int moves) = (Level.CurrentCarType, Level.RemainingMoves);
        Assert.True(Level.CanChangeMoveCar);
        Level.ClickChangeCar();
        Pass(8);
        Assert.NotEqual(car, Level.CurrentCarType);
        Assert.True(Level.CurrentCarType.IsColorCar());
        Assert.Equal((0, moves), (GamePrefs.ChangeCars, Level.RemainingMoves));
        // The only card is gone, so the same click now opens the purchase.
        Level.ClickChangeCar();
        Pass(8);
        Assert.True(IsOpen(typeof(IBuyItemByCoin)));
    }

    [Fact]
    public void ACarThatIsExchangedWhileItRollsInStillBeginsTheMove()
    {
        Start(9);
        GamePrefs.ChangeCars = 100;
        int moves = Level.RemainingMoves;
        Level.Deploy(FirstPad().Row, FirstPad().Column);
        for (int frame = 0; frame < 600 && !Level.Board.Interactable; frame++)
        {
            // Clicks only after the move has been counted, at every tenth frame, and stops at 95
            // cards, so that the car can't be exchanged without end.
            if (frame % 10 == 0 && Level.RemainingMoves < moves && GamePrefs.ChangeCars > 95)
                Level.ClickChangeCar();
            Stage.Step(1 / 60f);
        }
        Assert.True(Level.Board.Interactable);
        // At most 99 proves that at least one exchange happened during the move; otherwise the
        // test would show nothing.
        Assert.InRange(GamePrefs.ChangeCars, 90, 99);
    }

    [Fact]
    public void TheMoveThatIsShownFitsTheCarInHand()
    {
        const string Board = "x|x|x|x|x|21_3||42_4_1|42_4_1|x|x|41|41|41|x|21_3||42_4_2|42_4_2|x|x|41|41|41|x";
        Start(60, played: $"[a:-1,b:9,c:20,d:100_200_300,e:1_1_0_0_0,f:1_0_0,g:5,h:5,i:[{Board}],o:15]");
        for (int car = 0; car < 2; car++)
        {
            // The player waits, long enough for a wave and a move.
            for (int i = 0; i < 400 && !FindShown().Any(); i++)
                Pass(1);
            // All the cars that beckon must share one colour, and it must be that of the car in
            // hand, before the exchange and after it.
            EntityColor shown = Assert.Single(FindShown().Select(match => match.Color).Distinct());
            Assert.Equal(Level.CurrentCarType.GetEntityColor(), shown);
            Assert.True(Level.ChangeMoveCar());
            // Beside the board.
            TapAt(Tesmer.Board.Instance!.GetCellPosition(-1, 0));
            // The old hint has to be gone by the second round, or the wait would end at once and
            // compare the old colour with the new car.
            Pass(2);
        }

        static IEnumerable<Car> FindShown() =>
            Tesmer.Board.Instance!.Cars.Where(static car => car.Object.GetInChildren<Animator>()?.Current?.Name == "Hint");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheCarAfterTheNextIsShownToWhoTookThatAlong(bool isTaken)
    {
        Start(21, () =>
        {
            Configs.EnableBeginBooster = true;
            MainGame.SetBeginItem(BeginItemType.NextCar, isTaken);
        });
        Pass(16);
        NextCarController preview = Stage.Scenes.Find<NextCarController>()!;
        Assert.Equal(isTaken ? Level.Cars.Next[0].CarType : CarType.None, preview.CarType);
        Level.Board.Events.Broadcast(MainGameEventID.PushMoveCar, new MoveCarData(CarType.Clown));
        Assert.Equal(isTaken ? CarType.Clown : CarType.None, preview.CarType);
        // However many are taken, the player sees one more.
        for (int i = 0; i < 4; i++)
            Level.Cars.Pop();
        Assert.Equal(isTaken, preview.CarType != CarType.None);

        // Adds the difference to reach exactly one card: with 3 in hand it adds -2.
        GamePrefs.AddChangeCars(1 - GamePrefs.ChangeCars, broadcast: true);
        CarType car = Level.CurrentCarType;
        Stage.Scenes.Find<ChangeCarController>()!.View.Button("change car button").OnClickButton();
        Pass(8);
        Assert.NotEqual(car, Level.CurrentCarType);
        Assert.Equal(0, GamePrefs.ChangeCars);

        // While cars drive there is nothing to exchange, nor to buy for that.
        Level.Deploy(FirstPad().Row, FirstPad().Column);
        // No card is left, and at rest this click would open the purchase. While cars drive it
        // must do nothing.
        Stage.Scenes.Find<ChangeCarController>()!.View.Button("change car button").OnClickButton();
        Pass(2);
        Assert.False(IsOpen(typeof(IBuyItemByCoin)));
    }

    /// <summary>A chained car stays when its group leaves: it has no spark to give.</summary>
    [Theory]
    [InlineData("42_4_1", true)]
    [InlineData("42_4_1,82_1", false)]
    public void EachCarThatLeavesBringsTheGarageASpark(string car, bool isGarageFull)
    {
        Start(60, played: $"[a:-1,b:9,c:20,d:100_200_300,e:1_1_0_0_0,f:1_0_0,g:2,h:6,i:[21_3|||42_4_1|{car}|42_4_2|x|x|x|41|41|41],o:3]");
        // SwapColor gives the colour that stands for red on this board, so the car in hand fits
        // the group whatever colours are in play.
        Level.SetMoveCar(new MoveCarData(Board.Instance!.SwapColor(EntityColor.Red).ToCarType()));
        Pass(8);
        Level.Deploy(0, 0);
        Pass(24);
        // A full garage shows itself by sending the next car in hand; with one spark missing, that
        // car comes from elsewhere.
        Assert.Equal(isGarageFull, Level.Cars.InHand.SourceType == MoveCarSourceType.Garage);
    }

    [Fact]
    public void CarsThatMergeFlyWithoutAJump()
    {
        Start(60, played: "[a:-1,b:9,c:20,d:100_200_300,e:1_1_0_0_0,f:1_0_0,g:2,h:6,i:[21_3||42_4_1|42_4_1|42_4_1|42_4_2|x|x|41|41|41|41],o:15]");
        Level.SetMoveCar(new MoveCarData(Board.Instance!.SwapColor(EntityColor.Red).ToCarType()));
        Pass(8);
        // Chosen before the car is sent, so that those which leave the board can still be
        // followed.
        Car[] cars = [.. Board.Instance!.Cars.Where(static car => car.Color == Level.Cars.InHand.CarColor)];
        Level.Deploy(0, 0);
        int flying = 0;
        for (int frame = 0; frame < 240; frame++)
        {
            Vector3[] before = [.. cars.Select(static car => car.Transform.Position)];
            Stage.Step(1 / 60f);
            foreach ((Car car, Vector3 place) in cars.Zip(before).Where(static pair => pair.First.Exists() && pair.First.Merged))
            {
                flying++;
                Assert.InRange(Vector3.Distance(place, car.Transform.Position), 0, 0.25f);
            }
        }
        // Counts each flying car once per frame. Without this the test would pass even if no car
        // ever flew.
        Assert.True(flying > 30);
    }

    [Fact]
    public void WhoCanTakeThingsAlongChoosesThemBeforeAnotherTry()
    {
        Start(21, static () => Configs.EnableBeginBooster = true);
        GamePrefs.AddMoves = 1;
        (MainGame lost, int lives) = (Level, GamePrefs.Lives);
        lost.Restart(isRetry: true);
        Pass(8);
        // A player who owns something to take along gets this choice first, and the new level,
        // with its life, begins only after Enter.
        Assert.True(IsOpen(typeof(INewLevelInfo)));
        Press(Key.Return);
        Pass(40);
        Assert.NotSame(lost, MainGame.Instance);
        Assert.Equal((21, lives - 1), (Level.Level, GamePrefs.Lives));
    }

    private static int CountHelpers() => GamePrefs.Jokers + GamePrefs.Clowns + GamePrefs.PoliceCars;

    /// <summary>
    /// Without spawning, the question only looks and doesn't create the popup that it asks about.
    /// </summary>
    private static bool IsOpen(Type popup) => PoolManager.Instance.GetInstance(popup, spawn: false) is { IsOpen: true };

    /// <summary>Reaches the goal.</summary>
    private static void Win()
    {
        // Counts one target after another until the goal is reached, so it suits any goal and
        // number; the cars on the board stay where they are.
        while (!Level.Board.TargetController.Finished)
        {
            Level.Board.Events.Broadcast(Level.TargetType.GetEventID());
            Level.Board.TargetController.OnTargetCollected();
        }
    }

    private static Cell FirstPad()
    {
        Cell? pad = null;
        Board.Instance!.BrowseCells(cell =>
        {
            if (cell.GetDeployDirection() != Direction.None)
                pad = cell;
            // Returning false ends the browsing at the first pad. The callers rely on the board
            // having one.
            return pad == null;
        });
        return pad!;
    }

    /// <summary>A player who has just come to a level, at its first move.</summary>
    /// <param name="played">A level in the place of the map's.</param>
    private static void Start(int level, Action? choose = null, string played = "")
    {
        // The fixed seed makes runs alike, and a new stage lets a test call Start twice without
        // carrying anything over.
        Stage.Open(seed: 1);
        Stage.Log.Strict = true;
        GameStart.Load();
        // After loading, so that the choices aren't overwritten, and before the scene is built,
        // which is when the level takes them up.
        choose?.Invoke();
        MainMenu.OpenFeatures(level);
        (GamePrefs.MaxLevel, GamePrefs.CurrentLevel) = (level, level);
        LevelScene.Build();
        // Has to come before the first time passes, so that the level begins with this content and
        // not with the map's.
        if (played != "")
            Level.GameController = new GivenLevel(LevelData.Deserialize(played));
        // Gives up after 200 rounds; the check behind it then fails here and not somewhere in the
        // test.
        for (int i = 0; i < 200 && !(Level.Playing && Board.Instance!.Interactable); i++)
        {
            SkipTalk();
            Pass(1);
        }
        Assert.True(Level.Playing);
    }
}
