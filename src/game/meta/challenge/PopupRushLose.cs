namespace Tesmer;

/// <inheritdoc cref="IRushLose"/>
public sealed class PopupRushLose : BasePopupHasButton, IRushLose
{
    private Callback? _onAccept;

    public void OnShow(int level, Sprite target, Callback? onAccept, Callback? onClose)
    {
        _onAccept = onAccept;
        SetTitle(TextID.Title_Level_Rush, level, RushConfig.MaxLevel);
        View.Image("goal picture").Sprite = target;
        OpenPopup(onClose);
    }

    protected override void OnClickButton() => _onAccept?.Invoke();
}
