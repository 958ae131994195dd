using Tesmer.SavedGame;

namespace Tesmer;

// The copy of the player's record elsewhere.
public sealed partial class PanelSetting
{
    private LayoutView? _syncRow;

    /// <summary>Whether the player's progress is safe there. A copy that a newer game has written gets nothing of this one.</summary>
    private static bool IsSynced => CloudHelper.Authenticated && CloudHelper.IsStored && !VersionHandler.IsUnknownVersion(CloudHelper.Copy!);

    private void ShowSynced()
    {
        View["cloud hint"].SetActive(CloudHelper.CloudSupported && !IsSynced);
        if (IsSynced)
            _syncRow?.SetText("text", TextID.Text_Button_Synced);
    }

    private void SyncCloud()
    {
        if (IsSynced)
            return;
        PanelHelper.StartWaiting(useIcon: true);
        CloudHelper.Authenticate(
            signedIn =>
            {
                if (signedIn.IsSuccess())
                    GameDataManager.ForceSyncCloud(checkDirty: false, onlySameUserID: false, result => OnSynced(signedIn, result));
                else
                    OnSynced(signedIn, SyncResult.None);
            },
            timeout: -1);
    }

    /// <summary>Other results were told already, when the record changed.</summary>
    private void OnSynced(AuthenticateResult signedIn, SyncResult result)
    {
        PanelHelper.StopWaiting();
        AnalyticsManager.LogSyncCloud(signedIn.IsSuccess());
        if (this.Exists())
            ShowSynced();
        if (result == SyncResult.None)
            PanelHelper.ShowPopupConfirm(TextID.Title_End_Rush, signedIn switch
            {
                AuthenticateResult.Success when IsSynced => TextID.Text_Sync_Success,
                AuthenticateResult.RequestTimeout => TextID.Message_Request_Timeout,
                _ => TextID.Text_Sync_Fail,
            });
        else if (result == SyncResult.UnknownVersion)
            PanelHelper.ShowPopupConfirm(TextID.Cloud_Unknown_Version_Title, TextID.Cloud_Unknown_Version_Message);
    }

    /// <summary>Gifts belong to an account: who can have one needs it first.</summary>
    private void OpenGiftCode()
    {
        if (CloudHelper.Authenticated || !CloudHelper.CloudSupported)
            OpenOtherPanel<IGiftCode>();
        else
            PanelHelper.ShowPopupConfirm(
                TextID.Title_End_Rush, TextID.Text_Sync_To_RedeemCode, Stage.Pictures.Get("ui/icon-sync"), TextID.Text_Sync_Cloud, SyncCloud);
    }
}
