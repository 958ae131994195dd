using Tesmer.Actions;

namespace Tesmer;

/// <summary>The entrance that a special car has before it drives, over a shade.</summary>
internal sealed class SpecialCarEntrance
{
    private const float Duration = 1;

    /// <summary>The width of the view for which the entrances are made.</summary>
    private const float DesignWidth = 10.24f;

    private readonly MainGame _game;
    private readonly CutsceneOverlay _overlay;
    private Animator? _animator;

    public SpecialCarEntrance(MainGame game)
    {
        _game = game;
        var shade = new StageObject("Cutscene overlay");
        shade.Add<Canvas>(static canvas => (canvas.SortingLayer, canvas.SortingOrder) = (SortingLayer.UI, SortingOrders.UIAboveTutorialOverlay));
        shade.Add<Image>(static image =>
            (image.Sprite, image.Color, image.FillsWindow) = (Sprite.Whole(Texture.White, 1), UIFactory.Ink.WithAlpha(BoosterOverlay.Darkness), true));
        _overlay = shade.Add<CutsceneOverlay>();
        shade.SetActive(false);
    }

    /// <param name="type">None for a car that drives without one.</param>
    public void Show(SpecialCarType type, Callback callback)
    {
        if (type == SpecialCarType.None || !Settings.SpecialCarCutsceneEnabled)
        {
            callback();
            return;
        }
        _overlay.Show();
        Template cutscene = EffectFactory.Instance.GetCutscene(type)!;
        Stage.Sound.Play(cutscene.Name);
        Bounds view = Context.MainCamera!.Bounds;
        StageObject entrance = _game.Effects.Create(cutscene, new Vector3(view.Center, 0))!;
        entrance.Transform.SetScale(view.Width / DesignWidth / _game.Effects.Parent.Scale.X);
        _animator = entrance.GetInChildren<Animator>();
        _game.PlayAction(AnimationEventCallback.Create(entrance, AnimationEventType.CutsceneBoosterFinished, Duration, () =>
        {
            _animator = null;
            // The car leaves while it grows light again.
            _overlay.Hide(null);
            callback();
        }));
    }

    /// <summary>Answers whether there was one to hurry.</summary>
    public bool Hurry()
    {
        if (_animator.OrNone() is not { } animator)
            return false;
        animator.Speed *= 2;
        _animator = null;
        return true;
    }
}
