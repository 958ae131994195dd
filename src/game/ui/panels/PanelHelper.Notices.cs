/*
 * Shows brief notices; all variants look up or fill their text first and end in
 * OnShowNotice(string).
 */
namespace Tesmer;

// Short words in passing.
public static partial class PanelHelper
{
    public static void OnShowNotice(string message)
    {
        // Written down before the popup is sought, so the journal has the notice even when no
        // popup can be had.
        Journal.Notice(message);
        GetInstance<IPopupNotice>()?.OnShowNotice(message);
    }

    public static void ShowNoticeMessage(TextID textID) => OnShowNotice(TextManager.GetText(textID));

    /// <summary>Puts values in the places of {0}, {1}.</summary>
    public static void OnShowNoticeFormat(TextID textID, params object?[] values) => OnShowNoticeFormat(TextManager.GetText(textID), values);

    /// <inheritdoc cref="OnShowNoticeFormat(TextID, object?[])"/>
    public static void OnShowNoticeFormat(string message, params object?[] values) => OnShowNotice(TextHelper.Fill(message, values));

    /// <summary>
    /// Level 12 takes the place of {0}.
    /// </summary>
    public static void ShowUnlockAtLevel(int level) => OnShowNoticeFormat(TextID.Unlock_At_Level_Format, level);
}
