namespace Tesmer;

/// <summary>Where the game asks for advertisements. There are none yet.</summary>
public static class AdsManager
{
    /// <param name="callback">Called when it is over, or when there is none.</param>
    public static void ShowInterstitial(Callback callback) => callback();
}
