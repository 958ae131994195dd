/*
 * Runs the panels of a level in two ways. Tests of a single panel build the layout "level-screen"
 * under a bare canvas, through BuildPanels or BuildGarage, and construct a controller on it. Tests
 * of play call StartLevel, which builds the level scene and passes time until the board takes
 * input, and then act with Click and Press at positions in the scene. The first kind reaches its
 * widgets by name through _view, the second through Find, so a name changed in the layout shows
 * only when the tests run.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.LevelPlay;

/// <summary>The panels of a running level, with the player's own cards and fingers.</summary>
public sealed class PanelTests : GameTest
{
    /// <summary>
    /// Progress that StartLevel grants, apart from the level it plays: a test can play level 1 or 3
    /// with the features of level 230 open.
    /// </summary>
    private const int MaxLevel = 230;

    private LayoutView? _view;

    /// <summary>
    /// Read anew at each use, because a test can build a second level. It needs StartLevel or a
    /// MainGame added by hand first.
    /// </summary>
    private static MainGame Game => MainGame.Instance!;

    /// <summary>
    /// The bar is the score divided by the third threshold and stops at 1: 2500 / 3000 gives 0.833,
    /// 9000 gives 1. The cases 999 and 1000 hold that a star is won on reaching its threshold, not
    /// on passing it.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(999, 0, 0.333f)]
    [InlineData(1000, 1, 0.333f)]
    [InlineData(2500, 2, 0.833f)]
    [InlineData(9000, 3, 1)]
    public void RoadOfPointsLeadsToTheThirdStar(int scores, int stars, float part)
    {
        MainGameScoreController road = BuildPanels().Root.Add<MainGameScoreController>();
        road.Construct(_view!, 1000, 2000, 3000);
        road.AddScore(scores);
        Pass(40);
        Assert.Equal(stars, road.Stars);
        Assert.Equal(part, _view!.Image("score fill").Fill, 0.002f);
    }

    [Fact]
    public void GarageKeepsWhatIsMoreThanItNeeds()
    {
        // The garage needs 15. After 14 it is one short; 6 more make 20, which is 5 too many.
        GarageController garage = BuildGarage(15, [2, 2, 2]);
        garage.AddMana(14);
        Assert.False(garage.CanSpawn);
        garage.AddMana(6);
        // The display is fed apart from the garage, here with the sum of both gifts, 14 + 6.
        garage.AddUIMana(20);
        Assert.True(garage.CanSpawn);
        Pass(20);
        // 20 of 15 still fills the bar to 1 and not beyond.
        Assert.Equal(1, _view!.Image("mana fill").Fill);
        garage.SpawnSpecialCar(Vector3.Zero, _ => { });
        // The 5 that remain are short of 15, so a second car can't follow at once.
        Assert.False(garage.CanSpawn);
        Pass(40);
        // What was left over stays in the bar: 5 / 15 is a third.
        Assert.Equal(1 / 3f, _view!.Image("mana fill").Fill, 0.01f);
    }

    /// <summary>
    /// Each case takes away one condition, the need or the rates. 100 would be plenty for a need of
    /// 15, so a lack of mana can't be what keeps the garage shut.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(15, 0)]
    public void GarageWithoutNeedOrCarsNeverOpens(int totalMana, int rate)
    {
        GarageController garage = BuildGarage(totalMana, [rate, rate, rate]);
        garage.AddMana(100);
        Assert.False(garage.CanSpawn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MovesThatAreLeftPayTheSameWhenATapHurriesThem(bool isHurried)
    {
        MoveController moves = BuildPanels().Root.Add<MoveController>();
        // The MainGame made here lends its effects to the panel and later holds the score that is
        // checked through Game.
        moves.Construct(_view!, new StageObject("Level").Add<MainGame>().Effects, new MoveCarData(CarType.RedCar), 7);
        int finished = 0;
        BonusScores bonus = BonusScores.Pay(moves, () => finished++);
        Pass(2);
        // The && keeps Skip from being called in the unhurried case, where the call itself would
        // end the payment.
        Assert.Equal(isHurried, isHurried && bonus.Skip());
        // Skip reports the end within the call; without it the payment is still running here.
        Assert.Equal(isHurried ? 1 : 0, finished);
        Pass(40);
        // Both ways end alike: one report, no moves left, and seven times the price of a move.
        Assert.Equal((1, 0, 7 * MainGameConfig.Instance.ScorePerMove), (finished, moves.Moves, Game.Score));
        Assert.False(bonus.Skip());
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(30, false)]
    [InlineData(30, true)]
    public void PoliceCarsTakeAMoveEachAndLeaveASettledBoard(int left, bool isHurried)
    {
        StartLevel();
        MoveController moves = Find("slot card").Get<MoveController>()!;
        moves.SetMoves(left);
        Board board = Board.Instance!;
        (board.Paused, board.Interactable) = (true, false);
        int cars = CountCars();
        // This draw serves only the check of the range below. How many cars really went is told by
        // the moves they used.
        int pads = BonusLanes.GetRandomDeployers(board).Count;
        int finished = 0;
        BonusScoreController bonus = BonusScoreController.SpawnPoliceCars(moves, () => finished++)!;
        // The limit of 200 keeps a bonus that never ends from hanging the test. The hurried case
        // skips after each pass, so later calls must do no harm either.
        for (int i = 0; i < 200 && finished == 0; i++)
        {
            Pass(1);
            if (isHurried)
                bonus.Skip();
        }
        // Time goes on after the end, so that a second report would be counted.
        Pass(20);
        Assert.Equal(1, finished);
        Assert.InRange(pads, 4, 10);
        // With 3 moves both bounds are 3, so all are used. With 30 the bounds are 4 and 10, and
        // the pads set the limit.
        Assert.InRange(left - moves.Moves, Math.Min(left, 4), Math.Min(left, 10));
        Assert.True(CountCars() < cars);
        Assert.False(board.Processing);
        Assert.False(bonus.Skip());
    }

    [Fact]
    public void TapShortensTheBuildingOfTheBoardAndPraiseWithoutCallingTwice()
    {
        float watched = StartLevel();
        // An empty scene comes between the two starts, so that the second level isn't built beside
        // the first.
        Stage.Scenes.Register("again", static () => { });
        Stage.Scenes.Load("again");
        Pass(4);
        Assert.True(StartLevel(isHurried: true) < watched);

        int finished = 0;
        ComboBanner praise = ComboBanner.Show(1, Vector3.Zero, () => finished++)!;
        Assert.Equal("Super!", Find("Word").Get<TextRenderer>()!.Text);
        Pass(1);
        Assert.True(praise.Skip());
        // The report comes from within Skip; the second Skip and the time after it must not bring
        // another.
        Assert.Equal(1, finished);
        Assert.False(praise.Skip());
        Pass(20);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void SpecialCarOfThePlayerCostsACardAndNoMove()
    {
        StartLevel();
        Click(Find("booster 1, button").Transform.Position);
        // Read after the card is chosen and before the car is sent, so that a move taken by the
        // car would show.
        int moves = Find("slot card").Get<MoveController>()!.Moves;
        Click(Cells().First(cell => cell.GetDeployDirection() != Direction.None).Position);
        for (int i = 0; i < 200 && !Board.Instance!.Interactable; i++)
            Pass(1);
        Assert.True(Board.Instance!.Interactable);
        // StartLevel gives 3 jokers; one is spent, in the stored number and on the label alike.
        Assert.Equal((2, "2", moves), (GamePrefs.Jokers, Find("booster 1, count").Get<Label>()!.Text, Find("slot card").Get<MoveController>()!.Moves));
    }

    [Fact]
    public void ChosenCardIsPutBackByAPressBesideTheBoardAndByTheBackKey()
    {
        StartLevel();
        StageObject card = Find("booster 1, button");
        CarType inHand = Game.CurrentCarType;

        Click(card.Transform.Position);
        Assert.Equal(CarType.Joker, Game.CurrentCarType);
        // A cell of the board that sends no car leaves the card in hand; only the press below the
        // board puts it back.
        Click(Board.Instance!.GetCell(4, 4)!.Position);
        Assert.Equal(CarType.Joker, Game.CurrentCarType);
        Click(new Vector3(0, -5.2f, 0));
        Assert.Equal(inHand, Game.CurrentCarType);

        Pass(4);
        Click(card.Transform.Position);
        Assert.Equal(CarType.Joker, Game.CurrentCarType);
        Stage.Input.ReportKey(Key.Escape, true);
        Pass(1);
        Stage.Input.ReportKey(Key.Escape, false);
        Pass(2);
        Assert.Equal(inHand, Game.CurrentCarType);
        // The back key is used up by the card and must not open a popup as well.
        Assert.False(PoolManager.Instance.IsAnyOpen);
        Assert.Equal(3, GamePrefs.Jokers);
    }

    /// <summary>Beginners are shown a move after a wrong press, but none for the card: it would stay in mind for the car in hand.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WrongPressBringsAHintForTheCarInHandOnly(bool isCardChosen)
    {
        StartLevel(level: 3);
        // Level 3 begins with a lesson, which has to be played to its end before a press counts as
        // wrong. 600 steps of 1/30 second allow it 20 seconds.
        for (int i = 0; i < 600 && (FollowLesson() || !Board.Instance!.Interactable); i++)
            Stage.Step(1 / 30f);
        if (isCardChosen)
            Click(Find("booster 1, button").Transform.Position);
        // A cell without a deployer can't send a car, which makes this the wrong press.
        Click(Cells().First(cell => cell.GetDeployer() == null).Position);
        Assert.Equal(isCardChosen, Game.HasChosenBooster);
        Pass(4);
        Assert.Equal(!isCardChosen, Game.Object.Get<IdleController>()!.Hints.IsShowing);
    }

    [Fact]
    public void CarLeavesFromThePadWhereTheFingerIsLifted()
    {
        StartLevel();
        // The first two pads in the order of Cells: one to press, the other to slide to.
        Cell[] pads = [.. Cells().Where(cell => cell.GetDeployDirection() != Direction.None).Take(2)];
        Vector3 beside = new(0, -5.2f, 0);

        // Three gestures begin on the same pad. Lifting beside the board and a cancelled touch
        // send nothing; lifting on another pad sends the car from there.
        Press(pads[0].Position, TouchPhase.Began);
        Press(beside, TouchPhase.Moved);
        Press(beside, TouchPhase.Ended);
        Assert.True(Board.Instance!.Interactable);

        Press(pads[0].Position, TouchPhase.Began);
        Press(pads[0].Position, TouchPhase.Cancelled);
        Assert.True(Board.Instance.Interactable);

        Press(pads[0].Position, TouchPhase.Began);
        Press(pads[1].Position, TouchPhase.Moved);
        Car? sent = null;
        Press(pads[1].Position, TouchPhase.Ended);
        Assert.False(Board.Instance.Interactable);
        for (int i = 0; i < 40 && sent == null; i++)
        {
            // Small steps catch the car while it is still on its pad, and show at each step that
            // none appears on the first pad.
            Stage.Step(1 / 60f);
            sent = pads[1].GetComponent<Car>();
            Assert.Null(pads[0].GetComponent<Car>());
        }
        Assert.NotNull(sent);
    }

    [Fact]
    public void MusicStepsBackWhileTheFirstLevelTeaches()
    {
        StartLevel(level: 1);
        Pass(8);
        Assert.Equal(0.2f, Stage.Sound.Music.Volume, 3);
        for (int i = 0; i < 600 && FollowLesson(); i++)
            Stage.Step(1 / 30f);
        Pass(8);
        Assert.Equal(1, Stage.Sound.Music.Volume);
    }

    private static int CountCars() => Cells().Count(cell => cell.HasEntity(EntityType.Car));

    /// <summary>
    /// Goes row by row and leaves out places without a cell, so First and Take find the same cells
    /// each time on the same board.
    /// </summary>
    private static IEnumerable<Cell> Cells()
    {
        for (int row = 0; row < Configs.BoardMaxRow; row++)
            for (int column = 0; column < Configs.BoardMaxColumn; column++)
                if (Board.Instance!.GetCell(row, column) is { } cell)
                    yield return cell;
    }

    /// <summary>Answers after how many seconds the player could begin.</summary>
    private static float StartLevel(bool isHurried = false, int level = 16)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(MaxLevel);
        MainMenu.OpenFeatures(MaxLevel);
        (GamePrefs.Jokers, GamePrefs.CurrentLevel) = (3, level);
        LevelScene.Build();
        // The clock is read after the scene is built, so the answer covers only the opening.
        float start = Stage.Time.Now;
        // Ready means both: the board takes input and a car is in hand.
        for (int frames = 0; frames < 200 && !(Board.Instance!.Interactable && Game.CurrentCarType != CarType.None); frames++)
        {
            Pass(1);
            SkipTalk();
            // One click, on the second pass. Click lets five passes go by itself, which count in
            // the answer but not in frames.
            if (isHurried && frames == 1)
                Click(new Vector3(0, -5.2f, 0));
        }
        Assert.True(Board.Instance!.Interactable);
        return Stage.Time.Now - start;
    }

    private static StageObject Find(string name)
    {
        // Searches root after root, depth first. First throws when nothing has the name, so a
        // missing object fails here and not later as a null.
        return Stage.Scenes.Active.Roots.Select(root => Search(root.Transform)).First(found => found != null)!;

        StageObject? Search(Transform place)
        {
            if (place.Object.Name == name)
                return place.Object;
            foreach (Transform child in place.Children)
                if (Search(child) is { } found)
                    return found;
            return null;
        }
    }

    private static void Click(Vector3 place)
    {
        Press(place, TouchPhase.Began);
        Press(place, TouchPhase.Ended);
        Pass(3);
    }

    /// <summary>
    /// One phase of a touch and one pass to handle it, for gestures that end elsewhere than they
    /// began.
    /// </summary>
    private static void Press(Vector3 place, TouchPhase phase)
    {
        Touch(place, phase);
        Pass(1);
    }

    private LayoutView BuildPanels()
    {
        new StageObject("Camera").Add<Camera>();
        return _view = Layout.Get("level-screen").Build(new StageObject("Canvas").Add<Canvas>().Transform);
    }

    /// <summary>
    /// The MainGame is made before the garage is constructed, and the controller sits on the
    /// layout's own "garage" object.
    /// </summary>
    private GarageController BuildGarage(int totalMana, int[] rates)
    {
        BuildPanels();
        new StageObject("Level").Add<MainGame>();
        GarageController garage = _view!["garage"].Add<GarageController>();
        garage.Construct(_view, totalMana, rates, isBusFirst: true);
        return garage;
    }
}
