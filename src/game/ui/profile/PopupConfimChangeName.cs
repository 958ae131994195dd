using Brenvik;

namespace Tesmer;

/// <summary>Tells players who were here before there were names that they may choose one now, and leads them to their profile.</summary>
public sealed class PopupConfimChangeName : BasePopupHasButton
{
    /// <summary>How far to the left somebody waits to come in.</summary>
    private const float CharacterWay = 460;

    private TranslateMotionObject _character = null!;

    protected override string ButtonElement => "update button";

    public override void OnOpenPopup()
    {
        _character.ResetPosition();
        _character.MoveIn();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _character = TranslateMotionObject.Create(View["character"], new Vector2(-CharacterWay, 0));
        BackButton = View.Button("cancel button", OnCancel);
    }

    protected override void OnClickButton() =>
        _character.MoveOut(() => PlayCloseAnimationCallback(() => PanelHelper.OpenUserProfile(() => ClosePopup())));

    private void OnCancel()
    {
        BlockClosePopup = true;
        _character.MoveOut(() => ClosePopup(playAnimation: true));
    }
}
