using Tesmer.Actions;

namespace Tesmer;

// Special cars that the player owns, and those that come out of the garage.
public sealed partial class MainGame
{
    private const float CutsceneTime = 1;

    private BoosterButton[] _boosters = [];
    private BoosterButton? _selectedBooster;
    private BoosterOverlay? _boosterOverlay;
    private CutsceneOverlay? _cutsceneOverlay;

    /// <summary>The garage; none while it isn't open to the player.</summary>
    public GarageController? Garage { get; private set; }

    public ManaController? Mana { get; private set; }

    /// <summary>The card of a special car.</summary>
    public BoosterButton? GetBoosterButton(SpecialCarType type) => Array.Find(_boosters, button => button.SpecialCarType == type);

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
        _boosterOverlay = new StageObject("Booster overlay").Add<BoosterOverlay>();
        _boosterOverlay.Construct(Board, OnBoosterCancelled);
        BuildCutsceneOverlay();
        _boosters = new BoosterButton[(int)BoosterType.PoliceCar + 1];
        for (BoosterType type = BoosterType.Joker; type <= BoosterType.PoliceCar; type++)
        {
            BoosterType booster = type;
            _boosters[(int)type] = view[$"booster {((int)type + 1).ToText()}, button"].Add<BoosterButton>(button =>
                button.Construct(view, booster, OnBoosterClicked, asked => ShowInfo(Info.CreateInfo(asked.SpecialCarType, TargetType))));
        }
    }

    /// <summary>A click chooses a special car, a second one puts it back.</summary>
    private void OnBoosterClicked(BoosterButton button)
    {
        if (Board.Processing)
            return;
        BoosterButton? before = _selectedBooster;
        if (before != null)
            OnBoosterCancelled();
        if (button == before)
            return;
        if (button.Amount > 0)
            OnBoosterSelected(button);
        else
            Buy(button.Offer, () =>
            {
                if (button.Amount > 0)
                    OnBoosterSelected(button);
            });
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

    private void OnBoosterSelected(BoosterButton button)
    {
        StopHintBoosters();
        SelectBooster(button, isDeploy: false);
        SetIdle(false);
    }

    private void OnBoosterCancelled()
    {
        SelectBooster(null, isDeploy: false);
        SetIdle(true);
        SetupHintBooster();
    }

    private void SelectBooster(BoosterButton? button, bool isDeploy)
    {
        _selectedBooster?.OnUnselected(isDeploy);
        _selectedBooster = button;
        if (button == null)
        {
            _boosterOverlay!.Hide();
            return;
        }
        _boosterOverlay!.Show(button);
        button.OnSelected();
    }

    /// <summary>Near the end of a level one card pulses: the strongest that the player owns, else the strongest that is open.</summary>
    private void SetupHintBooster()
    {
        if (_isEnded || _selectedBooster != null || RemainingMoves > Configs.MOVE_COUNT_SHOW_HINT || RemainingMoves >= StartMoves)
            return;
        BoosterButton? owned = FindStrongest(static button => button.Amount > 0);
        if (owned != null)
            StopHintBoosters(owned);
        (owned ?? FindStrongest(static button => button.Unlocked))?.PlayHint();
    }

    /// <summary>The cards stand from the weakest to the strongest.</summary>
    private BoosterButton? FindStrongest(Predicate<BoosterButton> fits) => Array.FindLast(_boosters, fits);

    private void StopHintBoosters(BoosterButton? except = null)
    {
        foreach (BoosterButton button in _boosters)
            if (button != except)
                button.StopHint();
    }

    private void BuildCutsceneOverlay()
    {
        var shade = new StageObject("Cutscene overlay");
        shade.Add<Canvas>(canvas => (canvas.SortingLayer, canvas.SortingOrder) = (SortingLayer.UI, SortingOrders.UIAboveTutorialOverlay));
        shade.Add<Image>(image =>
            (image.Sprite, image.Color, image.FillsWindow) = (Sprite.Whole(Texture.White, 1), UIFactory.Ink.WithAlpha(BoosterOverlay.Darkness), true));
        _cutsceneOverlay = shade.Add<CutsceneOverlay>();
        shade.SetActive(false);
    }

    /// <summary>A special car has its entrance before it drives.</summary>
    private void ShowCutscene(SpecialCarType type, Callback callback)
    {
        if (type == SpecialCarType.None || !Settings.SpecialCarCutsceneEnabled)
        {
            callback();
            return;
        }
        _cutsceneOverlay!.Show();
        Template cutscene = EffectFactory.Instance.GetCutscene(type)!;
        Stage.Sound.Play(cutscene.Name);
        Bounds view = Context.MainCamera!.Bounds;
        StageObject entrance = Effects.Create(cutscene, new Vector3(view.Center, 0))!;
        entrance.Transform.SetScale(view.Width / 10.24f / Effects.Parent.Scale.X);
        _cutscene = entrance.GetInChildren<Animator>();
        PlayAction(AnimationEventCallback.Create(entrance, AnimationEventType.CutsceneBoosterFinished, CutsceneTime, () =>
        {
            _cutscene = null;
            // The car leaves while it grows light again.
            _cutsceneOverlay.Hide(null);
            callback();
        }));
    }
}
