using Brenvik;

namespace Tesmer;

// Lessons of the menu: somebody explains a button, and only that one can be pressed. Also those who speak and then are sent away by others.
public sealed partial class DialogueManager
{
    private const float PointingWay = 24;
    private const float PointingTime = 0.4f;
    private const float SettleTime = 0.5f, PageTime = 1.5f;

    /// <summary>How far the hand reaches down from the middle of the button.</summary>
    private const float HandReach = 300;

    private UIRect? _target;
    private bool _flipsHand;
    private Vector2 _window;
    private float _settleTime;
    private Callback? _stepResult;
    private Callback? _onClickButton;

    public void SetStep(TutorialStepID tutorialStepID, TextID textID, Callback? callback, bool isLeft, int idEmotion)
    {
        bool speaks = textID != TextID.Blank_Text;
        if (Reset() is { } earlier)
            Stage.Post(earlier.Invoke);
        ShowContent(speaks);
        ShowButtons(false);
        View["shade"].SetActive(true);
        _stepResult = callback;
        if (speaks)
            (_lines, _index, _entersLeft) = ([new(CharacterType.policer, (CharacterAnimation)idEmotion, -1, TextManager.GetText(textID))], 0, isLeft);
        Behaviour.OnOpen = () =>
        {
            Behaviour.OnOpen = null;
            Messenger.Broadcast(EventID.SetTutorialStep, tutorialStepID);
            // Nobody may be left alone with a lesson whose button isn't there.
            if (tutorialStepID != TutorialStepID.Non && !View["pointed place"].ActiveSelf)
                ClickButton();
        };
        OpenPopup(canClose: false);
    }

    /// <summary>Somebody says something and stays until others close the popup.</summary>
    /// <param name="callback">Called when the player has heard it.</param>
    public void SetStep(string text, CharacterType character, Callback? callback, int idEmotion, bool isLeft = true, int idEmotionExtra = -1)
    {
        Begin([new(character, (CharacterAnimation)idEmotion, idEmotionExtra, text)], isLeft, activeShadow: true, callback);
        _hideOnComplete = false;
        View["skip button"].SetActive(false);
        if (!IsOpen)
            OpenPopup();
    }

    /// <summary>Points at a button and takes the clicks for it.</summary>
    /// <param name="onClick">Called after the lesson's own callback, when the popup has gone.</param>
    /// <param name="flipHand">For buttons at the right edge, where the hand comes from the left.</param>
    public void SetButtonPosition(UIRect targetHand, Callback onClick, bool flipHand)
    {
        _onClickButton += onClick;
        Transform.MoveToLast();
        (_target, _flipsHand) = (targetHand, flipHand);
        PointAt(targetHand);
        SetActiveButton(true);
        UIRect place = View["pointed place"].Rect;
        if (MathF.Abs(place.Transform.LocalPosition.X) < View.Root.Rect.Width / 2)
            return;
        // Who was quick enough to go to another page is brought back to the map: there it is.
        PanelHelper.OpenMainPanel(MainPanelID.SelectLevel);
        _settleTime = PageTime;
    }

    /// <summary>The button moves when the player changes the window, and takes a moment to come to rest.</summary>
    protected override void OnLateFrame()
    {
        if (_window != View.Root.Rect.Size)
            (_window, _settleTime) = (View.Root.Rect.Size, SettleTime);
        if (_settleTime > 0 && View["pointed place"].ActiveSelf && _target is { } target && target.Transform.Object.Exists())
            PointAt(target);
        _settleTime -= Stage.Time.UnscaledDelta;
    }

    private void PointAt(UIRect target)
    {
        UIRect place = View["pointed place"].Rect;
        target.GetAABB(out float left, out float top, out float right, out float bottom);
        Vector2 corner = place.Transform.Parent!.ToLocal(new Vector2(left, bottom));
        Vector2 other = place.Transform.Parent.ToLocal(new Vector2(right, top));
        place.Size = other - corner;
        place.Transform.LocalPosition = new Vector3((corner + other) / 2, 0);
        FlipHand(_flipsHand);
        // At the lower edge it would be cut off: there it comes from above.
        if (place.Transform.LocalPosition.Y - HandReach < place.Transform.Parent.Object.Rect!.Bounds.Bottom)
            View["hand"].Transform.LocalScale *= new Vector3(1, -1, 1);
    }

    /// <summary>The player has pressed what the lesson is about.</summary>
    public void ClickButton()
    {
        SetActiveButton(false);
        Behaviour.OnClose = () =>
        {
            (Callback? result, Callback? click) = (_stepResult, _onClickButton);
            (_stepResult, _onClickButton) = (null, null);
            result?.Invoke();
            click?.Invoke();
        };
        ClosePopup(playAnimation: true);
    }

    public void FlipHand(bool flip) => View["hand"].Transform.LocalScale = new Vector3(flip ? -1 : 1, 1, 1);

    public void SetActiveButton(bool active) => View["pointed place"].SetActive(active);

    private void BuildSteps()
    {
        View.Button("pointed place", ClickButton).Swell = 1;
        SetActiveButton(false);
        UIRect hand = View["hand picture"].Rect;
        Tween.Anchored(hand, hand.AnchoredPosition + new Vector2(PointingWay, -PointingWay), PointingTime)
            .Ease(EaseType.SineInOut).Repeat(yoyo: true).Unscaled();
    }

    private void ShowContent(bool isShown) => View["speech board"].SetActive(isShown);

    private void ShowButtons(bool areShown)
    {
        View["next button"].SetActive(areShown);
        View["skip button"].SetActive(areShown);
        View["speech board"].Get<CommonButton>()!.Interactable = areShown;
    }
}
