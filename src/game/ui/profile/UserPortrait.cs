namespace Tesmer;

/// <summary>Shows the player's picture, and the frame around it, as they are at any time.</summary>
public sealed class UserPortrait : Component
{
    /// <summary>Shows the frame.</summary>
    public Image? Border { get; set; }

    protected override void OnCreate()
    {
        Messenger.AddListener<bool>(EventID.LoadAvatarUser, OnAvatarChanged);
        Messenger.AddListener(EventID.ChangeAvatarBorder, Show);
    }

    protected override void OnEnable() => Show();

    protected override void OnGone()
    {
        Messenger.RemoveListener<bool>(EventID.LoadAvatarUser, OnAvatarChanged);
        Messenger.RemoveListener(EventID.ChangeAvatarBorder, Show);
    }

    private void OnAvatarChanged(bool isFromAccount) => Show();

    private void Show()
    {
        Object.Get<Image>()!.Sprite = UIFactory.MyAvatar;
        if (Border != null)
            Border.Sprite = UIFactory.MyAvatarBorder;
    }
}
