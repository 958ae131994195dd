using Brenvik;
using Tesmer;
using TootleTown.Workshop.Journeys;
using TootleTown.Workshop.Levels;

namespace TootleTown.Workshop.Months;

/// <summary>Plays the game with a finger, as its habits tell: answers popups, takes gifts, plays level after level.</summary>
/// <param name="step">Lets a frame pass.</param>
internal sealed class Person(Habits habits, int seed, Ledger ledger, Action step)
{
    /// <summary>A level that misses no more than this part of its goal was almost won, and one that misses a single thing.</summary>
    private const float AlmostWon = 0.25f;

    /// <summary>With so few moves left, special cars are sent.</summary>
    private const int FewMoves = 4;

    /// <summary>Seconds from one press to the next.</summary>
    private const float Reaction = 0.25f;

    /// <summary>Seconds after a popup in which another may follow it: only then somebody turns to the map.</summary>
    private const float Pause = 3;

    /// <summary>After so many looks at a popup without a button that they know, they try to go back.</summary>
    private const int Patience = 30;

    private const int ChallengeTries = 3, ShopLooks = 8;

    private const string Shop = "tab shop", Rally = "rally";

    /// <summary>Where gifts may wait: beside the map, and in the shop.</summary>
    private static readonly string[] _giftPlaces = ["daily gift", "star chest", "lucky cards", "lucky wheel", "season pass", "event gifts", Shop];

    /// <summary>What is pressed on popups where nobody has a wish of their own, the best first.</summary>
    private static readonly string[] _usualButtons =
        ["claim button", "claim all free button", "tile claim button", "last tile claim button", "open button", "next button", "play button", "continue button", "ok button", "main button", "button", "skip button", "close button"];

    private readonly Random _random = new(seed);
    private readonly Queue<string> _errands = [];
    private MainGame? _level;
    private float _nextPress, _lastPopup;
    private int _looks;
    private int _levelsLeft, _challengeTries, _shopLooks;
    private int _movesBeforeLeaving;
    private int _boughtMoves;
    private int _goal;

    /// <summary>Whether they have had enough for now.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Whether they want another level of the map.</summary>
    private bool GoesOn => _levelsLeft > 0 && _errands.Count == 0;

    /// <summary>The game has been started.</summary>
    public void Begin()
    {
        IsDone = false;
        _levelsLeft = habits.Levels;
        _challengeTries = habits.PlaysChallenges ? ChallengeTries : 0;
        _shopLooks = 0;
        _nextPress = 0;
        _lastPopup = 0;
        _level = null;
        _errands.Clear();
        foreach (string place in _giftPlaces)
            if (_random.NextSingle() < habits.TakesGifts)
                _errands.Enqueue(place);
        if (habits.PlaysChallenges)
            _errands.Enqueue(Rally);
    }

    /// <summary>Does one thing, if there is one to be done.</summary>
    public void Act()
    {
        if (TransitionManager.Instance.IsChanging)
            return;
        if (MainGame.Instance.OrNone() is { } level && !PoolManager.Instance.IsAnyOpen)
        {
            Play(level);
            return;
        }
        if (Stage.Time.UnscaledNow < _nextPress)
            return;
        _nextPress = Stage.Time.UnscaledNow + Reaction;
        if (PoolManager.Instance.IsAnyOpen)
            _lastPopup = Stage.Time.UnscaledNow;
        if (Sight.Popups.FindLast(static popup => PoolFactory.Types.Contains(popup.PopupType) && popup.PopupType != typeof(ICurrentCoin)) is { } popup)
            Answer(popup);
        else if (Stage.Time.UnscaledNow < _lastPopup + Pause)
            return;
        else if (TutorialPopup.Showing)
            PressOneOf(["pointed place"]);
        else if (_shopLooks > 0)
            UseShop();
        else if (Sight.Map is { } map)
            UseMap(map);
    }

    // Popups

    private void Answer(PopupBehaviour popup)
    {
        if (popup.PopupType == typeof(IPopupChallenge) && _challengeTries > 0 && Sight.Map is { } map && map.TapLevel(RushManager.CurrentLevel))
            _challengeTries--;
        else if (popup.PopupType.IsAssignableTo(typeof(IAddMove)))
            AnswerOffer(popup);
        else
            PressOneOf(["pointed place", .. Choose(popup.PopupType)], popup);
    }

    private string[] Choose(Type popup)
    {
        if (popup.IsAssignableTo(typeof(IRetry)))
            return MainGame.LevelType == LevelType.Saga && GoesOn && Player.HasEntry() ? ["retry button"] : ["close button"];
        if (popup == typeof(IWin) && _levelsLeft <= 0)
            return ["close button", .. _usualButtons];
        if (popup == typeof(IPopupBrainOut) && !GamePrefs.HasBrainOutTicket
            || popup == typeof(IPopupLevelInfo) && !(MainGame.LevelType.IsChallenge() ? Player.HasEntry() : GoesOn && MainGame.HasLife()))
            return ["close button"];
        // It can be closed, but the gift comes at its end.
        if (popup == typeof(IHouseCard))
            return ["claim button"];
        if (popup == typeof(IPracticeStore))
            return ["buy button", "cancel button"];
        bool gambles = habits.Gambles && GamePrefs.Coins >= Configs.LUCKY_CARD_COST;
        if (popup == typeof(ILuckyCard))
            return ["card", "free button", gambles ? "pick button" : "close button"];
        if (popup == typeof(ILuckyWheel))
            return ["free button", gambles ? "spin button" : "close button"];
        return _usualButtons;
    }

    /// <summary>Buys more moves, or not.</summary>
    private void AnswerOffer(PopupBehaviour popup)
    {
        int price = Configs.GetNoMoreMovesCoins(_boughtMoves);
        int missing = _level!.Board.TargetController.TargetCount;
        bool wants = price <= habits.MostForMoves && (missing <= 1 || missing <= AlmostWon * _goal);
        bool pays = wants && GamePrefs.Coins >= price;
        if (!PressOneOf(pays ? ["keep playing button", "play on button"] : ["close button"], popup))
            return;
        _boughtMoves += pays ? 1 : 0;
        if (wants)
            ledger.Wish(pays);
    }

    // Levels

    private void Play(MainGame level)
    {
        if (level != _level)
        {
            (_level, _boughtMoves, _goal) = (level, 0, level.Board.TargetController.TargetCount);
            _movesBeforeLeaving = _random.NextSingle() < habits.LeavesLevels ? _random.Next(1, 15) : int.MaxValue;
            if (MainGame.LevelType == LevelType.Saga)
            {
                _levelsLeft--;
                ledger.BeginLevel();
            }
        }
        if (level.UsedMoves >= _movesBeforeLeaving)
            IsDone = true;
        else if (level is { RemainingMoves: <= FewMoves, PlayingTutorial: false } && level.CurrentCarType.IsColorCar() && level.Board is { Interactable: true, IsSettled: true } && FindBooster(level) is { } booster)
            Finger.Press(Camera.Main!.WorldToScreen(new Vector2(booster.Transform.Position.X, booster.Transform.Position.Y)), step);
        else
            Player.Play(choose: Bot.Ordinary.Choose);
    }

    private static BoosterButton? FindBooster(MainGame level) =>
        new[] { SpecialCarType.Joker, SpecialCarType.Clown, SpecialCarType.PoliceCar }.Select(level.GetBoosterButton).FirstOrDefault(static button => button is { Unlocked: true, Amount: > 0 });

    // The menu

    private void UseMap(ILevelMap map)
    {
        ledger.SetFree();
        while (_errands.TryDequeue(out string? place))
            if (Sight.Find(place, 1) is { } icon)
            {
                _shopLooks = place == Shop ? ShopLooks : 0;
                Press(icon);
                return;
            }
        if (_levelsLeft <= 0 || !MainGame.HasLife())
            IsDone = true;
        else
            map.TapLevel(Math.Min(GamePrefs.MaxLevel, Configs.MAX_LEVEL));
    }

    /// <summary>Takes the coins that are free, buys some, and goes back to the map.</summary>
    private void UseShop()
    {
        _shopLooks--;
        PressOneOf(_shopLooks switch { > 1 => ["free coins button"], 1 when habits.BuysPacks => ["coin pack buy button"], _ => ["tab map"] });
    }

    /// <param name="popup">Where the button must be.</param>
    /// <returns>Whether there was one.</returns>
    private bool PressOneOf(string[] names, PopupBehaviour? popup = null)
    {
        List<PressableButton> buttons = Sight.Buttons;
        foreach (string name in names)
            if (buttons.Find(button => button.Matches(name) && (popup == null || name == "pointed place" || button.Object.GetInParents<PopupBehaviour>() == popup)) is { } button)
            {
                _looks = 0;
                Press(button);
                return true;
            }
        if (++_looks % Patience == 0)
            Finger.Press(Key.Escape, step);
        return false;
    }

    private void Press(PressableButton button)
    {
        ledger.Press(button.Object.GetInParents<PopupBehaviour>()?.PopupType.Name ?? Stage.Scenes.Active.Name, button.Name);
        Finger.Press(button.Place, step);
    }
}
