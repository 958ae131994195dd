namespace Tesmer;

/// <summary>Keeps an advertisement of one kind ready. When none is to be had it asks again, a few times and with growing pauses.</summary>
internal sealed class AdsSdkHelper(AdKind kind)
{
    private const int ReloadMax = 5;
    private const float ReloadTime = 10, ReloadTimeStep = 60, NoInternetReloadTime = 180;

    private bool _isLoading;
    private int _reloadCount;
    private float _reloadTime = ReloadTime - ReloadTimeStep;

    /// <summary>Why the last one didn't come.</summary>
    public AdError? Error { get; private set; }

    public bool IsLoaded => Stage.Services.Ads.IsLoaded(kind);

    public void Load()
    {
        if (_isLoading)
            return;
        _isLoading = true;
        Stage.Services.Ads.Load(kind, OnLoaded);
    }

    private void OnLoaded(AdError? error)
    {
        (_isLoading, Error) = (false, error);
        if (error != null && _reloadCount < ReloadMax)
            Helper.CheckInternetConnection(LoadLater);
    }

    private void LoadLater(bool isOnline)
    {
        _reloadCount++;
        _reloadTime += isOnline ? ReloadTimeStep : NoInternetReloadTime;
        Manager.Instance.DelayCall(_reloadTime, Load);
    }
}
