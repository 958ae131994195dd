using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// A picture book: a panel that slides up from below, plays a small scene again and again, and goes with a click. A click before the
/// scene was seen once counts as soon as it was.
/// </summary>
public abstract class BaseTutorialPopup : Component, IPressable, IKeyListener
{
    private const float SlideTime = 0.2f;

    /// <summary>How far below the edge of the screen the panel waits.</summary>
    private const float Depth = 700;

    private LayoutView _view = null!;
    private UIRect _panel = null!;
    private float _shownY;
    private float _inputDelayTime;
    private bool _isInputEnabled;
    private bool _isClicked;

    protected TutorialMatching Scene { get; private set; } = null!;

    /// <summary>Where it lies among the things over a level.</summary>
    protected virtual int Order => SortingOrders.UIAboveTutorialOverlay;

    private float HiddenY => _shownY - Depth;

    public void OnPointerDown(Pointer pointer) => Click();

    public void OnPointerUp(Pointer pointer) { }

    public void OnUpdateKey()
    {
        if (KeyManager.BackPressed)
            Click();
    }

    /// <summary>Begins the scene.</summary>
    /// <returns>How long a round takes.</returns>
    protected abstract float OnPlay();

    protected abstract void OnClick();

    protected override void OnCreate()
    {
        Object.OverrideUISortingOrder(Order);
        _view = Layout.Find("tutorial-pictures").Build(new StageObject("pictures", Transform).Transform);
        _panel = _view["panel"].Rect;
        _shownY = _panel.AnchoredPosition.Y;
        _panel.SetAnchoredPositionY(HiddenY);
        Scene = _view["board"].Add<TutorialMatching>();
        Scene.Construct(_view);
        _view["character"].SetActive(false);
        KeyManager.AddListener(this);
    }

    protected override void OnGone() => KeyManager.RemoveListener(this);

    protected override void OnFirstFrame() => OnStart();

    /// <summary>Comes onto the screen: the level's own panel makes room.</summary>
    protected virtual void OnStart()
    {
        if (MainGame.Instance is { } level)
            level.HideBottom(Show);
        else
            Show();
    }

    protected override void OnFrame()
    {
        if (_inputDelayTime <= 0)
            return;
        _inputDelayTime -= Stage.Time.Delta;
        if (_inputDelayTime > 0)
            return;
        _isInputEnabled = true;
        if (_isClicked)
            Click();
    }

    /// <summary>Puts the panel where it belongs.</summary>
    protected StageObject ShowPanel()
    {
        _panel.SetAnchoredPositionY(_shownY);
        return _panel.Transform.Object;
    }

    /// <summary>Lets somebody rise behind the panel.</summary>
    protected void ShowCharacter()
    {
        StageObject character = _view["character"];
        character.SetActive(true);
        float y = character.Rect.AnchoredPosition.Y;
        character.PlayAction(AnchoredMove1D.CreateMoveY(character, LerpFloatController.Create(y - Depth, y, SlideTime, Easers.BackOut)));
    }

    /// <summary>Begins the next scene, and waits until it was seen.</summary>
    protected void Play() => _inputDelayTime = OnPlay();

    protected void Hide(Callback? callback) => _panel.Transform.Object.PlayAction(Sequence.Create(
        AnchoredMove1D.CreateMoveY(_panel.Transform.Object, LerpFloatController.Create(_panel.AnchoredPosition.Y, HiddenY, SlideTime)),
        () =>
        {
            if (MainGame.Instance is { } level)
                level.ShowBottom(callback);
            else
                callback?.Invoke();
            Object.Destroy();
        }));

    private void Show()
    {
        Stage.Sound.Play("ShowPopup");
        _panel.Transform.Object.PlayAction(Sequence.Create(
            AnchoredMove1D.CreateMoveY(_panel.Transform.Object, LerpFloatController.Create(HiddenY, _shownY, SlideTime, Easers.BackOut)), Play));
    }

    private void Click()
    {
        _isClicked = !_isInputEnabled;
        if (!_isInputEnabled)
            return;
        _isInputEnabled = false;
        Stage.Sound.Play("ClickButton");
        OnClick();
    }
}
