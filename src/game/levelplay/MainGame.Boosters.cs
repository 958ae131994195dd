using Tesmer.Actions;

namespace Tesmer;

// Special cars that the player owns, and those that come out of the garage.
public sealed partial class MainGame
{
    private const float CutsceneTime = 1;

    private BoosterButton? _selectedBooster;
    private BoosterOverlay? _boosterOverlay;

    /// <summary>The garage; none while it isn't open to the player.</summary>
    public GarageController? Garage { get; private set; }

    private void BuildGarage(LayoutView view)
    {
        if (!GamePrefs.GarageEnabled)
        {
            GarageController.ShowLocked(view);
            return;
        }
        Garage = view["garage"].Add<GarageController>();
        Garage.Construct(view, _levelData.GarageMana, _levelData.SpecialCarRates, GameController.ForceSetGarageRainbowBus(_levelData));
    }

    private void BuildBoosters(LayoutView view)
    {
        _boosterOverlay = new StageObject("Booster overlay").Add<BoosterOverlay>();
        _boosterOverlay.Construct(_board, () => SelectBooster(null, isDeploy: false));
        for (BoosterType type = BoosterType.Joker; type <= BoosterType.PoliceCar; type++)
        {
            BoosterType booster = type;
            view[$"booster {((int)type + 1).ToText()}, button"].Add<BoosterButton>(button => button.Construct(view, booster, OnBoosterClicked));
        }
    }

    /// <summary>A click chooses a special car, a second one puts it back.</summary>
    private void OnBoosterClicked(BoosterButton button)
    {
        if (!_board.Interactable || _board.Processing)
            return;
        BoosterButton? before = _selectedBooster;
        SelectBooster(null, isDeploy: false);
        if (button == before)
            return;
        if (button.Amount > 0)
            SelectBooster(button, isDeploy: false);
        else
            PanelHelper.ShowPopupBuyItemByCoin(
                button.Offer,
                _ => SelectBooster(button, isDeploy: false),
                null);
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
        _idleController!.End();
    }

    /// <summary>A special car has its entrance before it drives.</summary>
    private void ShowCutscene(SpecialCarType type, Callback callback)
    {
        if (type == SpecialCarType.None)
        {
            callback();
            return;
        }
        Stage.Sound.Play(type switch
        {
            SpecialCarType.Joker => "CutsceneRainbowBus",
            SpecialCarType.Clown => "CutsceneTowTruck",
            _ => "CutscenePoliceCar",
        });
        Bounds view = Context.MainCamera!.Bounds;
        StageObject entrance = EffectHelper.Create(EffectFactory.Instance.GetCutscene(type), new Vector3(view.Center, 0))!;
        entrance.Transform.SetScale(view.Width / 10.24f / EffectParent.Scale.X);
        _cutscene = entrance.GetInChildren<Animator>();
        PlayAction(AnimationEventCallback.Create(entrance, AnimationEventType.CutsceneBoosterFinished, CutsceneTime, callback));
    }
}
