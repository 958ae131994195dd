/*
 * Offers one fixed gift after a loss: the button hides the popup, records and logs the gift, then
 * passes it to the reward display together with the caller's callback.
 */
namespace Tesmer;

/// <inheritdoc cref="ILoseReward"/>
public sealed class GiveLoseReward : BasePopupHasButton, ILoseReward
{
    private static readonly ItemData _gift = new(ItemType.UnlimitedLive, 60);

    private Callback? _callback;

    protected override string ButtonElement => "button";

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("gift amount", ItemReward.GetAmount(_gift));
    }

    public void OnShow(Callback? callback)
    {
        _callback = callback;
        OpenPopup(callback, canClose: false);
    }

    protected override void OnClickButton() => HideWith(() =>
    {
        // Recorded before the reward is shown, so it already counts as given while the display
        // runs.
        GamePrefs.GetLoseReward = true;
        AnalyticsManager.LogGetItem(_gift, GetFromType.LoseRewards);
        PanelHelper.ShowReward([_gift], PlaceOf("gift amount"), _callback);
    });
}
