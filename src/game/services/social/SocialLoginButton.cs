namespace Tesmer;

/// <summary>
/// A button below the cards before and after a level, which show how others drive: it signs the player in to the social network. The card
/// makes room meanwhile. Whoever is signed in doesn't see it.
/// </summary>
public sealed class SocialLoginButton : Component, Brenvik.IOpenPopup
{
    /// <summary>Below the board, and what seasons lay at its foot.</summary>
    private const float Gap = 36;

    private LayoutView _view = null!;
    private bool _isHostHidden;

    private Brenvik.BasePopup Host { get; set; } = null!;

    /// <summary>Hangs one below a popup's board, where there is a network.</summary>
    public static void AddTo(Brenvik.BasePopup host)
    {
        if (RemoteConfig.ActiveFB == 0)
            host.Object.Add<SocialLoginButton>(button => button.Host = host);
    }

    /// <summary>The board isn't always as long.</summary>
    public void OnOpenPopup()
    {
        UIRect board = Host.View["board"].Rect;
        _view.Root.Transform.LocalPosition = new Vector3(0, board.Transform.LocalPosition.Y + board.Bounds.Bottom - Gap - _view["friends"].Rect.Height / 2, 0);
    }

    protected override void OnCreate()
    {
        _view = Layout.Find("friends-button").Build(Host.View.Body.Transform);
        _view["friends"].Rect.AnchoredPosition = Vector2.Zero;
        _view.Button("friends button", Login);
        SocialLoginManager.Instance.OnLoginResult += OnLoginResult;
        Show(Stage.Services.Social.IsSignedIn);
    }

    protected override void OnGone()
    {
        if (SocialLoginManager.Active)
            SocialLoginManager.Instance.OnLoginResult -= OnLoginResult;
    }

    private void Login()
    {
        if (!Helper.IsOnline())
        {
            PanelHelper.ShowNoticeMessage(TextID.Message_No_Internet);
            return;
        }
        _isHostHidden = true;
        Host.PlayCloseAnimationCallback(SocialLoginManager.Instance.LoginFB);
    }

    private void OnLoginResult(bool isSignedIn)
    {
        Show(isSignedIn);
        if (!_isHostHidden)
            return;
        _isHostHidden = false;
        Host.PlayOpenAnimationCallback();
    }

    private void Show(bool isSignedIn)
    {
        _view["friends"].SetActive(!isSignedIn);
        _view["friends bonus"].SetActive(!GamePrefs.IsLoginFB);
    }
}
