namespace Tesmer;

// Special cars that the player owns, and those that come out of the garage.
public sealed partial class MainGame
{
    private BoosterBar? _boosters;
    private SpecialCarEntrance _entrance = null!;

    /// <summary>The garage; none while it isn't open to the player.</summary>
    public GarageController? Garage { get; private set; }

    public ManaController? Mana { get; private set; }

    /// <summary>The next press on a launch pad sends a special car of the player's own.</summary>
    public bool HasChosenBooster => _boosters?.Selected != null;

    /// <summary>The card of a special car.</summary>
    public BoosterButton? GetBoosterButton(SpecialCarType type) => _boosters?.Find(type);

    /// <summary>The player has got cards for a special car of which they had none.</summary>
    public void OnBoosterLoaded() => SetupHintBooster();

    private void BuildGarage(LayoutView view)
    {
        if (!GamePrefs.GarageEnabled)
        {
            GarageController.ShowLocked(view);
            view.Button("garage", () =>
            {
                if (KeyEnabled)
                    PanelHelper.ShowUnlockAtLevel(LevelUnlockFunctionTableAsset.Instance.UnlockGarage);
            });
            return;
        }
        Garage = view["garage"].Add<GarageController>();
        Mana = new ManaController(this, Garage);
        Garage.Construct(view, _levelData.GarageMana, _levelData.SpecialCarRates, GameController.ForceSetGarageRainbowBus);
    }

    private void BuildBoosters(LayoutView view)
    {
        _boosters = new BoosterBar(Board, view, Buy, asked => ShowInfo(Info.CreateInfo(asked.SpecialCarType, TargetType)));
        _boosters.Changed += () =>
        {
            SetIdle(!HasChosenBooster);
            if (!HasChosenBooster)
                SetupHintBooster();
        };
        _entrance = new SpecialCarEntrance(this);
    }

    /// <summary>The level waits while something is bought.</summary>
    private void Buy(BuyItemData offer, Callback? onBought)
    {
        Playing = false;
        PathTypeIDWrap.InGameBuyBooster();
        PanelHelper.ShowPopupBuyItemByCoin(
            offer,
            item =>
            {
                AnalyticsManager.LogBuyBooster(item);
                Playing = true;
                onBought?.Invoke();
            },
            () => Playing = true);
    }

    /// <summary>Near the end of a level the cards draw the eye.</summary>
    private void SetupHintBooster()
    {
        if (!_isEnded && RemainingMoves <= Configs.MOVE_COUNT_SHOW_HINT && RemainingMoves < StartMoves)
            _boosters?.PlayHint();
    }
}
