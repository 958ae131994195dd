namespace Tesmer;

/// <inheritdoc cref="IPopupNull"/>
public sealed class PopupNull : BasePopup, IPopupNull
{
    private Animator _animator = null!;

    public void SetMessage(TextID textID, params object?[] values) => View.SetText("Text", textID, values);

    protected override void OnCreate() =>
        _animator = View.Body.Add<Animator>(animator => animator.Clips = MotionFile.Load("motion/clips/page-message.curves").Clips);

    /// <summary>It speaks each time when its page is shown.</summary>
    protected override void OnEnable() => _animator.Play("PlayConversationBox");
}
