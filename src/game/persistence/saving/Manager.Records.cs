using Tesmer.SavedGame;

namespace Tesmer;

public sealed partial class Manager
{
    /// <summary>Another account plays now: a season that its record doesn't know begins for it too.</summary>
    public void OnChangeUser()
    {
        if (GamePrefs.Initialized && SpecialEventManager.CurrentEventType == SpecialEventType.Xmas)
            GamePrefs.XmasEndTime ??= RemoteConfig.XmasEndTime;
    }

    partial void UpdateRecords() => GameDataManager.Update();
}
