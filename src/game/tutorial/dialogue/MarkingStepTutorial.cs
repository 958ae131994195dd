using Brenvik;

namespace Tesmer;

/// <summary>Marks a button of the menu as what a lesson is about: when that comes to it, the button is lifted out of the shade and pointed at.</summary>
public sealed class MarkingStepTutorial : Component
{
    private Canvas? _canvas;

    public TutorialStepID TutorialStepID { get; set; } = TutorialStepID.Non;

    /// <summary>What the hand points at, if not the whole object.</summary>
    public UIRect? TargetHandObject { get; set; }

    /// <summary>For buttons at the right edge.</summary>
    public bool FlipHand { get; set; }

    /// <summary>Leaves the button unpressed: the lesson goes on by itself.</summary>
    public bool IgnoreButtonEvent { get; set; }

    /// <summary>Whether the lesson waits for this button.</summary>
    public bool IsPointedAt => _canvas.OrNone() != null;

    /// <summary>What is pressed in the end.</summary>
    public BaseButton? Button => Object.GetInChildren<BaseButton>();

    protected override void OnCreate() => Messenger.AddListener<TutorialStepID>(EventID.SetTutorialStep, OnStep);

    protected override void OnGone() => Messenger.RemoveListener<TutorialStepID>(EventID.SetTutorialStep, OnStep);

    private void OnStep(TutorialStepID step)
    {
        if (step != TutorialStepID || !Running || PanelHelper.GetInstance<IDialogue>() is not DialogueManager dialogue)
            return;
        Object.OverrideUISortingOrder(SortingOrders.SortingOrderButtonTutorial);
        _canvas = Object.Get<Canvas>();
        // The popup takes the click.
        _canvas!.TakesPointer = false;
        dialogue.SetButtonPosition(TargetHandObject ?? Object.Rect, OnClickButton, FlipHand);
    }

    private void OnClickButton()
    {
        _canvas?.Destroy();
        if (!IgnoreButtonEvent)
            Button?.OnClickButton();
    }
}
