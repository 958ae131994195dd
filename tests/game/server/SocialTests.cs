/*
 * Signs in through SocialLoginManager and checks the name, the picture and the reward that follow.
 * The constructor puts Network in the place of the social service before any test signs in.
 * Network answers through Stage.Post rather than at once, so the SignIn helper has to let time
 * pass until no service is waiting.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Server;

/// <summary>The social network gives players a name and a picture.</summary>
public sealed class SocialTests : UI.PopupTest
{
    private readonly Network _network = new();

    public SocialTests() => Stage.Services.Social = _network;

    /// <summary>
    /// A player who never chose a name becomes "Robin Roundabout": the brackets and "the Second"
    /// are dropped. One who did stays "Ann", while FacebookName takes the network's name all the
    /// same.
    /// </summary>
    [Theory]
    [InlineData(false, "Robin Roundabout", "[Robin] Roundabout the Second")]
    [InlineData(true, "Ann", "Robin Roundabout")]
    public void WhoHasChosenANameKeepsIt(bool isNameChanged, string name, string networkName)
    {
        (GamePrefs.UserName, GamePrefs.IsNameChanged, _network.Name) = ("Ann", isNameChanged, networkName);
        SignIn();
        Assert.Equal((name, "Robin Roundabout", "friend-1"), (GamePrefs.UserName, GamePrefs.FacebookName, GamePrefs.FacebookID));
        Assert.Equal((true, -1), (GamePrefs.FirstTimeGetAvatar, GamePrefs.AvatarID));
        // The width of 1 shows that the picture is the single pixel from GetPicture.
        Assert.Equal(1, Helper.GetAvatarUser("friend-1", null, isMine: true).Texture.Width);
    }

    [Fact]
    public void TheBonusComesOnce()
    {
        int coins = GamePrefs.Coins;
        SignIn();
        Pass(32);
        Press(Key.Return);
        Assert.Equal(coins + Configs.REWARD_LOGIN_FACEBOOK, GamePrefs.Coins);
        // Called while signed in, LoginFB signs out; signing in again must leave the coins as they
        // were.
        SocialLoginManager.Instance.LoginFB();
        Assert.False(_network.IsSignedIn);
        SignIn();
        Pass(32);
        Assert.Equal(coins + Configs.REWARD_LOGIN_FACEBOOK, GamePrefs.Coins);
        // Another record is another player.
        EventID.CloudAccountChanged.Broadcast();
        Assert.False(_network.IsSignedIn || GamePrefs.FirstTimeGetAvatar);
    }

    private static void SignIn()
    {
        SocialLoginManager.Instance.LoginFB();
        Pass(8);
        Press(Key.Return);
        Pass(8);
        // One answer can lead to the next request, as from sign-in to profile to picture, so this
        // waits for the last instead of a fixed time.
        while (Stage.Services.Waiting)
            Pass(1);
    }

    private sealed class Network : ISocial
    {
        public string Name { get; set; } = "Robin Roundabout";

        public bool IsSignedIn { get; private set; }

        public void SignIn(Action<bool, string> then) => Stage.Post(() => then(IsSignedIn = true, ""));

        public void SignOut() => IsSignedIn = false;

        public void GetProfile(Action<string, string, string> then) => Stage.Post(() => then("", "friend-1", Name));

        public void GetPicture(int size, Action<byte[]?> then) => Stage.Post(() => then(Texture.FromPixels("me", 1, 1, [Color.White]).ToPng()));
    }
}
