namespace TootleTown.Tests.Game.Services;

/// <summary>A service that has every advertisement, and shows it in no time.</summary>
internal sealed class AllAds : IAds
{
    public void Load(AdKind kind, Action<AdError?> then) => then(null);

    public bool IsLoaded(AdKind kind) => true;

    public void Show(AdKind kind, Action<bool> then) => then(true);
}
