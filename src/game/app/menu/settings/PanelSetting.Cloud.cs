/*
 * Keeps the sync row and the hint in step with whether the record is in the cloud, and runs the
 * sync the player asks for. Showing the page syncs quietly if the player is signed in already; a
 * click signs in first, behind a waiting sign, and reports how it went. Both ways end in
 * ShowSynced, which reads the state anew from GameDataManager.
 */
using Tesmer.SavedGame;

namespace Tesmer;

// The copy of the player's record elsewhere.
public sealed partial class PanelSetting
{
    /// <summary>
    /// Set by BuildRows; null where no cloud is supported, and then only the hint is updated.
    /// </summary>
    private LayoutView? _syncRow;

    public override void OnShowPage()
    {
        base.OnShowPage();
        // Much may have happened since the copy was written last.
        if (CloudHelper.Authenticated && !GameDataManager.IsInCloud)
            GameDataManager.ForceSyncCloud(checkDirty: false, onlySameUserID: true, _ => ShowSynced());
        else
            ShowSynced();
    }

    private void ShowSynced()
    {
        // The answer of a sync can come after the page is gone.
        if (!this.Exists())
            return;
        View["cloud hint"].SetActive(CloudHelper.CloudSupported && !GameDataManager.IsInCloud);
        _syncRow?.SetText("text", GameDataManager.IsInCloud ? TextID.Text_Button_Synced : TextID.Text_Sync_Cloud);
    }

    private void SyncCloud()
    {
        if (GameDataManager.IsInCloud)
            return;
        PanelHelper.StartWaiting(useIcon: true);
        // Unlike the quiet sync, this one passes onlySameUserID: false. A failed sign-in skips the
        // sync but still goes through OnSynced, which has to end the waiting.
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
        ShowSynced();
        // None also stands for a sync that never ran, so the sign-in picks the words. Signed in
        // but still not in the cloud falls through to Text_Sync_Fail.
        if (result == SyncResult.None)
            PanelHelper.ShowPopupConfirm(TextID.Title_End_Rush, signedIn switch
            {
                AuthenticateResult.Success when GameDataManager.IsInCloud => TextID.Text_Sync_Success,
                AuthenticateResult.RequestTimeout => TextID.Message_Request_Timeout,
                _ => TextID.Text_Sync_Fail,
            });
        else if (result == SyncResult.UnknownVersion)
            PanelHelper.ShowPopupConfirm(TextID.Cloud_Unknown_Version_Title, TextID.Cloud_Unknown_Version_Message);
    }

    /// <summary>Gifts belong to an account: who can have one needs it first.</summary>
    private void OpenGiftCode()
    {
        // Without cloud support nobody could sign in, so the popup opens directly.
        if (CloudHelper.Authenticated || !CloudHelper.CloudSupported)
            OpenOtherPanel<IGiftCode>();
        else
            PanelHelper.ShowPopupConfirm(
                TextID.Title_End_Rush, TextID.Text_Sync_To_RedeemCode, Stage.Pictures.Get("ui/icon-sync"), TextID.Text_Sync_Cloud, SyncCloud);
    }
}
