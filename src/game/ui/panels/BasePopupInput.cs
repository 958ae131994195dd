namespace Tesmer;

/// <summary>A popup with a field to write in. The player can write as soon as it stands.</summary>
public abstract class BasePopupInput : BasePopupHasButton
{
    protected abstract string FieldElement { get; }

    protected TextField Input { get; private set; } = null!;

    public override void OnOpenComplete() => Input.Focus();

    protected override void OnCreate()
    {
        base.OnCreate();
        Input = View.Field(FieldElement);
        Input.Submitted += OnSubmitted;
    }

    /// <summary>Enter ends the writing and presses the button; while that is gray, the player goes on writing.</summary>
    private void OnSubmitted(string text)
    {
        if (!MainButton.OnClickButton())
            Input.Focus();
    }
}
