using Brenvik;
using Tesmer;
using TootleTown.Workshop.Journeys;
using TootleTown.Workshop.Levels;

namespace TootleTown.Workshop.Monkeys;

/// <summary>
/// A player who means well: plays levels, and everywhere else presses one button after the other, whatever it leads to. Nothing that
/// waits for a player may keep this one for long.
/// </summary>
/// <param name="note">Hears of everything that is done.</param>
/// <param name="press">Hears on which popup a button is pressed.</param>
internal sealed class Visitor(Random random, Action<string> note, Action<Type> press)
{
    /// <summary>Popups to which no way leads so far, or one that hardly anybody takes.</summary>
    private static readonly Action[] _hidden =
    [
        static () => PanelHelper.ShowStartRush(null, null),
        static () => PanelHelper.ShowPremiumReward(null),
        static () => PanelHelper.ShowFreeGiftCode(hasGiftCode: true, null, null),
        static () => PanelHelper.ShowFreeGiftCode(hasGiftCode: false, null, null),
        static () => PanelHelper.ShowInfo(TextID.HowToSeeNextCar),
        static () => PanelHelper.ShowLevelMessage(TextID.Out_Of_Space, TargetType.HelpAmbulance, null),
        static () => PanelHelper.Show<IPopupConfirmLoseBonus>(static popup => popup.OnShow(null, null), null),
        static () => AlertPopup.Show<MessagePopup>("", "Hello"),
        static () => AlertPopup.Show<ConfirmPopup>("Hello", "Really?"),
        static () => PanelHelper.OpenPopup<PanelCoinBundle>(),
        static () => PanelHelper.OpenPopup<PanelUnlockChest>(),
        static () => PanelHelper.OpenPopup<PopupConfimChangeName>(),
        static () => PanelHelper.OpenPopup<PopupWinRushCongrate>(),
        static () => PanelHelper.OpenPopup<IStarterReward>(),
        static () => PanelHelper.OpenPopup<IHalloweenGift>(),
    ];

    /// <summary>Frames between two looks around.</summary>
    private const int ShortestRest = 20, LongestRest = 90;

    /// <summary>Some lose all levels, some only now and then.</summary>
    private readonly int _luck = random.Next(4);

    /// <summary>Has a chance of its own: what others did before must not change this life.</summary>
    private readonly Bot _bot = new("visitor", Care: 1);

    private PressableButton? _pressed;
    private Key? _key;
    private int _rest;

    /// <summary>How often in a row it has found nothing to press, outside of levels.</summary>
    public int VainLooks { get; private set; }

    /// <summary>One frame.</summary>
    public void Play()
    {
        if (_pressed is { } button)
        {
            Stage.Input.ReportTouch(0, button.Place, TouchPhase.Ended);
            _pressed = null;
        }
        else if (_key is { } key)
        {
            Stage.Input.ReportKey(key, false);
            _key = null;
        }
        else if (--_rest > 0)
        {
            if (MainGame.Instance.OrNone() != null && !PoolManager.Instance.IsAnyOpen && !Stage.Pointers.Locked)
                Player.Play(wantsToLose: _luck == 0, choose: game => _bot.Choose(game.Board, game.CurrentCarType, isWorst: _luck == 0));
        }
        else if (!Stage.Pointers.Locked)
        {
            _rest = random.Next(ShortestRest, LongestRest);
            Choose();
        }
    }

    public void LetGo()
    {
        if (_pressed != null || _key != null)
            Play();
    }

    private void Choose()
    {
        // Whoever is in a level mostly plays it, and some of them are good or unlucky enough to be through at once.
        if (!PoolManager.Instance.IsAnyOpen && Sight.Collect<IPlayedLevel>().LastOrDefault() is { } level && random.Next(40) > 0)
        {
            VainLooks = 0;
            if (!level.AwaitsPlayer || random.Next(12) > 0)
                return;
            bool wins = random.Next(4) < _luck;
            note(wins ? "win" : "lose");
            if (wins)
                level.Win(random.Next(1, 4));
            else
                level.Lose();
            return;
        }
        if (MainMenu.Instance.OrNone() != null && !PoolManager.Instance.IsAnyOpen && random.Next(60) == 0)
        {
            note("hidden popup");
            _hidden[random.Next(_hidden.Length)]();
            return;
        }
        if (random.Next(3) == 0 && Sight.Map is { } map && map.TapLevel(map is ChallengeBehaviour ? RushManager.CurrentLevel : GamePrefs.MaxLevel))
        {
            note("next level");
            return;
        }
        List<PressableButton> buttons = Sight.Buttons;
        VainLooks = buttons.Count == 0 ? VainLooks + 1 : 0;
        if (buttons.Count == 0 || random.Next(4) == 0)
        {
            _key = PoolManager.Instance.IsAnyOpen && random.Next(2) == 0 ? Key.Return : Key.Escape;
            note(_key.Value.ToString());
            Stage.Input.ReportKey(_key.Value, true);
            return;
        }
        _pressed = buttons[random.Next(buttons.Count)];
        note(_pressed.Name);
        if (_pressed.Object.GetInParents<PopupBehaviour>() is { } popup)
            press(popup.PopupType);
        Stage.Input.ReportPointer(_pressed.Place);
        Stage.Input.ReportTouch(0, _pressed.Place, TouchPhase.Began);
    }
}
