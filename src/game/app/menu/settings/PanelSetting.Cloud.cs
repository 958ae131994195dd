using Tesmer.SavedGame;

namespace Tesmer;

// The copy of the player's record elsewhere.
public sealed partial class PanelSetting
{
    private LayoutView? _syncRow;

    private void ShowSynced()
    {
        View["cloud hint"].SetActive(CloudHelper.CloudSupported && !CloudHelper.Authenticated);
        if (CloudHelper.Authenticated)
            _syncRow?.SetText("text", TextID.Text_Button_Synced);
    }

    private void SyncCloud()
    {
        if (CloudHelper.Authenticated)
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
                AuthenticateResult.Success => TextID.Text_Sync_Success,
                AuthenticateResult.RequestTimeout => TextID.Message_Request_Timeout,
                _ => TextID.Text_Sync_Fail,
            });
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
