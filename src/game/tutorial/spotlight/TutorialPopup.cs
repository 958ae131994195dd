using Brenvik;
using Tesmer.Actions;

namespace Tesmer;

/// <summary>The bubble of lessons and demonstrations. It can wait for a click anywhere, or Escape.</summary>
public sealed class TutorialPopup : Component, Brenvik.IKeyListener
{
    private const float MinScale = 0.5f;
    private const float ShowDuration = 0.2f;
    private const float HideDuration = 0.1f;
    private const float TapToContinueStartAlpha = 0.1f;
    private const float TapToContinueFadeDuration = 1;

    /// <summary>How far a bubble reaches over the point at which it hangs or stands.</summary>
    private const float Overlap = 0.45f;

    /// <summary>Free between the tip and the bubble's round corners.</summary>
    private const float TipMargin = 80;

    private LayoutView _view = null!;
    private UIRect _bubble = null!;
    private Canvas _canvas = null!;
    private TutorialPopupParams _params;
    private WriteText? _text;
    private ActionBehaviour? _writing;
    private bool _isHiding;

    static TutorialPopup() => Stage.Closed += static () => Showing = false;

    /// <summary>Whether a bubble is on the screen.</summary>
    public static bool Showing { get; private set; }

    /// <summary>Whether there is anything on which words can stand.</summary>
    public bool IsReadable => _view.Has("bubble") && _view.Has("text");

    /// <summary>Whether a click is awaited.</summary>
    public bool Interactable { get; private set; }

    /// <param name="lit">What is lit, if anything is: the bubble's tip points there.</param>
    public void Show(TutorialPopupParams shown, Vector2? lit)
    {
        (_params, Showing) = (shown, true);
        _view.SetText("text", shown.Text.GetTextWithSpriteIndex(out string? withPicture) ? withPicture : shown.Text);
        _view["continue line"].SetActive(false);
        if (Settings.TutorialWriteTextEnabled)
            ActionHelper.PlayWriteText(_view["text"], _view.Label("text").Text, MainGameConfig.Instance.TutorialPopupWriteTextSpeed, text => _text = text);
        Place(lit);
        _bubble.Transform.SetScale(0);
        KeyManager.AddListener(this);
        Tween.Sequence(this).Unscaled()
            .AppendDelay(shown.Delay)
            .AppendCall(() => _bubble.Transform.SetScale(MinScale))
            .Append(Tween.Scale(_bubble.Transform, 1, ShowDuration).Ease(EaseType.BackOut))
            .AppendCall(Write);
        Journal.Say("Lesson", shown.Text);
    }

    /// <summary>The player has read it. Nothing happens before they could. What is still being written stands there at once.</summary>
    public void Skip()
    {
        if (!Interactable)
            return;
        if (_writing.OrNone() is { } writing)
        {
            writing.Stop(forceEnd: true);
            return;
        }
        _params.Hide?.Invoke();
        Hide(_params.HideDone);
    }

    public void Hide(Callback? callback)
    {
        if (_isHiding)
        {
            callback?.Invoke();
            return;
        }
        (Interactable, _isHiding) = (false, true);
        Tween.Kill(_bubble.Transform);
        Tween.Kill(this);
        _writing.OrNone()?.Stop();
        Tween.Scale(_bubble.Transform, MinScale, HideDuration).Unscaled().OnComplete(() =>
        {
            Object.Destroy();
            callback?.Invoke();
        });
    }

    public void OnKeyPress(Key key)
    {
        if (key == Key.Escape)
            Skip();
    }

    protected override void OnCreate()
    {
        _view = Layout.Find("screen-tutorial-lane").Build(Transform);
        _bubble = _view["bubble"].Rect;
        Object.OverrideUISortingOrder(SortingOrders.UIAboveTutorialOverlay + 1);
        _canvas = Object.Get<Canvas>()!;
        CommonButton anywhere = _view.Root.Add<CommonButton>();
        anywhere.Swell = 1;
        anywhere.Clicked += Skip;
    }

    protected override void OnGone()
    {
        Showing = false;
        KeyManager.RemoveListener(this);
    }

    private void Write()
    {
        Interactable = _text != null;
        if (_text != null)
            _writing = this.PlayAction(Sequence.Create(_text, CallFunc.Create(OnWritten)));
        else
            OnWritten();
    }

    private void OnWritten()
    {
        (_writing, Interactable) = (null, false);
        Tween.Sequence(this).Unscaled().AppendDelay(MainGameConfig.Instance.TutorialPopupShowDoneDelayTime).AppendCall(OnShown);
    }

    private void OnShown()
    {
        // Who doesn't wait for a click leaves the board below to the player.
        _canvas.TakesPointer = Interactable = _params.RaycastTarget;
        if (Interactable)
        {
            Label line = _view.Label("continue line");
            line.Object.SetActive(true);
            line.Color = line.Color.WithAlpha(TapToContinueStartAlpha);
            Tween.Alpha(line, 1, TapToContinueFadeDuration).Ease(EaseType.SineInOut).Repeat(yoyo: true).Unscaled();
        }
        _params.ShowDone?.Invoke();
    }

    private void Place(Vector2? lit)
    {
        float unit = _view.Root.Transform.Scale.X;
        float reach = _bubble.Height * unit / 2 - Overlap;
        float y = _params.Position.Y + _params.Alignment switch { Pivot.Top => -reach, Pivot.Bottom => reach, _ => 0 };
        _bubble.Transform.Position = new Vector3(_params.Position.X, y, 0);
        // The tip points at what is lit; without a light at the point where the bubble hangs.
        float side = lit is { } light
            ? MathF.Abs(light.Y - y) * 2 < _bubble.Height * unit ? 0 : MathF.Sign(light.Y - y)
            : _params.Alignment switch { Pivot.Top => 1, Pivot.Bottom => -1, _ => 0 };
        UIRect tip = _view["bubble tip"].Rect;
        tip.Transform.Object.SetActive(side != 0);
        if (side == 0)
            return;
        float room = _bubble.Width / 2 - TipMargin;
        float x = lit is { } target ? Math.Clamp((target.X - _params.Position.X) / unit, -room, room) : 0;
        tip.AnchoredPosition = new Vector2(x, tip.AnchoredPosition.Y * side);
        tip.Transform.LocalRotation = side > 0 ? 0 : 180;
        UIRect line = _view["continue line"].Rect;
        line.AnchoredPosition *= new Vector2(1, side);
    }
}
