namespace Tesmer;

/// <summary>A popup with a field to write in. The player can write as soon as it stands.</summary>
public abstract class BasePopupInput : BasePopupHasButton
{
    private static readonly Color _pale = Color.Parse("#6f87d0");

    protected abstract string FieldElement { get; }

    protected TextField Input { get; private set; } = null!;

    public override void OnOpenPopup() => Input.Text = "";

    public override void OnOpenComplete() => Input.Focus();

    /// <summary>Stands in the field while nothing is written there.</summary>
    protected void SetTextPlaceHolder(TextID value)
    {
        Input.Placeholder ??= CreatePlaceHolder(Input.Label);
        Input.Placeholder.SetText(value);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Input = View.Field(FieldElement);
        Input.Accepts = static letter => !letter.IsMark();
        Input.Submitted += OnSubmitted;
    }

    /// <summary>Enter ends the writing and presses the button; while that is gray, the player goes on writing.</summary>
    private void OnSubmitted(string text)
    {
        if (!MainButton.OnClickButton())
            Input.Focus();
    }

    /// <summary>It looks like what is written, but pale.</summary>
    private static Label CreatePlaceHolder(Label written)
    {
        Label created = new StageObject("placeholder", written.Transform.Parent).Add<Label>();
        (created.Rect.Size, created.Rect.AnchoredPosition) = (written.Rect.Size, written.Rect.AnchoredPosition);
        created.Size = written.Size;
        created.Alignment = written.Alignment;
        created.BestFit = true;
        created.TakesPointer = false;
        created.Color = _pale;
        return created;
    }
}
