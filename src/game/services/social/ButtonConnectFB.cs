namespace Tesmer;

/// <summary>The row of the settings that signs the player in to the social network and out again.</summary>
public sealed class ButtonConnectFB : Component
{
    public LayoutView Row { get; set; } = null!;

    protected override void OnCreate()
    {
        SocialLoginManager.Instance.OnLoginResult += Show;
        Show(Stage.Services.Social.IsSignedIn);
    }

    protected override void OnGone()
    {
        if (SocialLoginManager.Active)
            SocialLoginManager.Instance.OnLoginResult -= Show;
    }

    private void Show(bool isSignedIn)
    {
        Row.SetText("text", isSignedIn ? TextID.Button_Fb_Logout : TextID.Button_Fb_Connect);
        Row["bonus"].SetActive(!isSignedIn && !GamePrefs.IsLoginFB);
    }
}
