namespace Tesmer;

/// <summary>Signs the player in to the social network, which gives them a name and a picture, and a few coins the first time.</summary>
public sealed class SocialLoginManager : Singleton<SocialLoginManager>
{
    private const int PictureSize = 128;

    /// <summary>Seconds after which nobody waits for the network any more.</summary>
    private const float Patience = 45;

    /// <summary>Over a level the message is gone before the present falls.</summary>
    private const float PresentDelay = 0.2f;

    private bool _isSigningIn;

    /// <summary>Tells every button whether the player is signed in now.</summary>
    public Callback<bool>? OnLoginResult { get; set; }

    private static ISocial Service => Stage.Services.Social;

    /// <summary>Signs the player in, or out if they are in.</summary>
    public void LoginFB()
    {
        if (Service.IsSignedIn)
            LogoutFB();
        else if (!_isSigningIn)
            StartRoutine(Login());
    }

    public void LogoutFB()
    {
        Service.SignOut();
        Helper.RemoveCatcheFBAvatar();
        OnLoginResult?.Invoke(false);
        Messenger.Broadcast(EventID.LoadAvatarUser, false);
    }

    /// <summary>Who plays on with another record is another player.</summary>
    protected override void OnAwake() => Messenger.AddListener(EventID.CloudAccountChanged, LogoutFB, permanent: true);

    private IEnumerator<Wait?> Login()
    {
        (bool isSignedIn, string error) = (false, "");
        _isSigningIn = true;
        PanelHelper.StartWaiting(useIcon: true);
        yield return For(done => Service.SignIn((answer, wrong) =>
        {
            (isSignedIn, error) = (answer, wrong);
            done();
        }), Patience);
        PanelHelper.StopWaiting();
        _isSigningIn = false;
        if (error != "")
            AnalyticsManager.LogLoginFacebookFailed(error);
        if (isSignedIn)
            OnSignedIn();
        TextID message = isSignedIn ? TextID.Message_Login_Fb : TextID.Message_Login_Fb_Falled;
        yield return For(done => PanelHelper.ShowPopupConfirm(TextID.Title_Login_Fb, message, done, done));
        if (isSignedIn && !GamePrefs.IsLoginFB)
        {
            if (MainGame.Active)
            {
                Spectacle.Begin(this);
                yield return Wait.Seconds(PresentDelay);
                Spectacle.End(this);
            }
            GamePrefs.IsLoginFB = true;
            AnalyticsManager.LogGetItem(ItemType.Coin, Configs.REWARD_LOGIN_FACEBOOK, GetFromType.ConnectFacebook);
            yield return For(done => PanelHelper.ShowReward(ItemType.Coin, Configs.REWARD_LOGIN_FACEBOOK, done));
        }
        OnLoginResult?.Invoke(isSignedIn);
    }

    /// <summary>Name and picture come while the player reads that it went well.</summary>
    private static void OnSignedIn()
    {
        AnalyticsServiceEvents.LogEvent(Configs.LOG_EVENT_LOGIN_FB_SUCCESS);
        if (RemoteConfig.ProtobufLogEventEnabled)
            EventAnalyticsManager.LogEventLoginFB(GamePrefs.MaxLevel, isSuccess: true);
        Service.GetProfile(static (error, id, name) =>
        {
            if (error != "")
            {
                AnalyticsManager.LogLoginFacebookSuccess(error);
                return;
            }
            name = name.Trim();
            AnalyticsManager.LogLoginFacebookSuccess(id, name);
            name = name.WithoutMarks().Cut(Configs.MaxCharacterUserName);
            if (!GamePrefs.IsNameChanged)
                GamePrefs.UserName = name;
            (GamePrefs.FacebookID, GamePrefs.FacebookName) = (id, name);
            Service.GetPicture(PictureSize, picture => TakePicture(id, picture));
        });
    }

    /// <summary>The first picture becomes the player's own; later they have chosen one.</summary>
    private static void TakePicture(string id, byte[]? picture)
    {
        if (picture == null)
            return;
        if (GamePrefs.FirstTimeGetAvatar)
        {
            Messenger.Broadcast(EventID.LoadAvatarUser, true);
            return;
        }
        Helper.TakeAvatar(id, picture, static (_, _) =>
        {
            (GamePrefs.FirstTimeGetAvatar, GamePrefs.AvatarID) = (true, -1);
            Messenger.Broadcast(EventID.LoadAvatarUser, true);
        });
    }
}
