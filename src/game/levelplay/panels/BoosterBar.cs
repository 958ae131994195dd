namespace Tesmer;

/// <summary>The cards of the player's special cars. One can be chosen: the next press on a launch pad sends it.</summary>
internal sealed class BoosterBar
{
    private readonly Board _board;
    private readonly BoosterOverlay _overlay = new StageObject("Booster overlay").Add<BoosterOverlay>();
    private readonly BoosterButton[] _buttons;
    private readonly Action<BuyItemData, Callback> _buy;

    /// <param name="buy">Sells some to a player who has none, and calls back when they have.</param>
    /// <param name="asked">The player wants to know what one does.</param>
    public BoosterBar(Board board, LayoutView view, Action<BuyItemData, Callback> buy, Callback<BoosterButton> asked)
    {
        (_board, _buy) = (board, buy);
        _overlay.Construct(board, Cancel);
        _buttons = [.. Enums.SpecialCarTypes.Select(car =>
            view[BoosterButton.ElementOf(car)].Add<BoosterButton>(button => button.Construct(view, car, OnClicked, asked)))];
    }

    /// <summary>The player has chosen a card, or none after all.</summary>
    public event Action? Changed;

    public BoosterButton? Selected { get; private set; }

    public bool Interactable { set => Array.ForEach(_buttons, button => button.Interactable = value); }

    public BoosterButton? Find(SpecialCarType type) => Array.Find(_buttons, button => button.SpecialCarType == type);

    /// <summary>A lesson chooses for the player.</summary>
    public void SelectForLesson(BoosterButton button)
    {
        Selected = button;
        button.OnSelected(isTutorial: true);
    }

    /// <summary>The chosen one is on its way.</summary>
    public void OnDeploy() => Select(null, isDeploy: true);

    /// <summary>One card pulses: the strongest that the player owns, else the strongest that is open.</summary>
    public void PlayHint()
    {
        if (Selected != null)
            return;
        BoosterButton? owned = FindStrongest(static button => button.Amount > 0);
        if (owned != null)
            StopHints(owned);
        (owned ?? FindStrongest(static button => button.Unlocked))?.PlayHint();
    }

    public void StopHints(BoosterButton? except = null)
    {
        foreach (BoosterButton button in _buttons)
            if (button != except)
                button.StopHint();
    }

    /// <summary>A click chooses a special car, a second one puts it back.</summary>
    private void OnClicked(BoosterButton button)
    {
        if (_board.Processing)
            return;
        BoosterButton? before = Selected;
        if (before != null)
            Cancel();
        if (button == before)
            return;
        if (button.Amount > 0)
            Choose(button);
        else
            _buy(button.Offer, () =>
            {
                if (button.Amount > 0)
                    Choose(button);
            });
    }

    private void Choose(BoosterButton button)
    {
        StopHints();
        Select(button, isDeploy: false);
        Changed?.Invoke();
    }

    private void Cancel()
    {
        Select(null, isDeploy: false);
        Changed?.Invoke();
    }

    private void Select(BoosterButton? button, bool isDeploy)
    {
        Selected?.OnUnselected(isDeploy);
        Selected = button;
        if (button == null)
        {
            _overlay.Hide();
            return;
        }
        _overlay.Show(button);
        button.OnSelected();
    }

    /// <summary>The cards stand from the weakest to the strongest.</summary>
    private BoosterButton? FindStrongest(Predicate<BoosterButton> fits) => Array.FindLast(_buttons, fits);
}
