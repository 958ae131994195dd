/*
 * Build starts the manager and the pool, then lays out seven buttons that open popups through
 * PanelHelper. What the player answers comes back through callbacks made by Tell, which write a
 * word into the shared label _told. Build has to set that label before any popup can answer.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The popups of the kit. Open them with a click, close them with the mouse, Escape or Enter.</summary>
internal static class PopupsPage
{
    private static Label _told = null!;

    public static void Build()
    {
        Manager.Instance.Init(isPassedLevel1: true);
        _ = PoolManager.Instance;
        Transform canvas = Easel.Canvas("#a2e06e");
        _told = Easel.Text(canvas, "", 0, 820, 1000, 80, 48, outline: "#1b2f86");
        (string Word, Action Open)[] popups =
        [
            ("message", ShowMessage),
            ("to the shop", () => PanelHelper.ShowPopupNotEnoughtCoin(TextID.Title_Buy_Lives, Tell("shop"), Tell("closed"))),
            ("question", ShowQuestion),
            ("one on another", ShowStack),
            ("waiting", () => Wait(useIcon: false)),
            ("wheel", () => Wait(useIcon: true)),
            ("language", () => PanelHelper.OpenPopup<ILanguage>(Tell("closed"))),
        ];
        // Two columns, filled row by row: button 3 stands at (240, 440), and the seventh is alone
        // on the left at (-240, 120).
        for (int i = 0; i < popups.Length; i++)
            Easel.Button(canvas, popups[i].Word, (i % 2 - 0.5f) * 480, 600 - i / 2 * 160, popups[i].Open, "blue", "#1b2f86", width: 440);
    }

    /// <summary>
    /// Gives back a callback instead of writing at once; _told is looked up when the popup calls
    /// it.
    /// </summary>
    private static Callback Tell(string what) => () => _told.Text = what;

    private static void ShowMessage() =>
        PanelHelper.ShowPopupConfirm(TextID.Title_Buy_Lives, TextID.Message_Buy_Lives, Tell("confirmed"), Tell("closed"));

    private static void ShowQuestion() =>
        PanelHelper.ShowMiniGameQuit(Tell("left"), Tell("stayed"));

    private static void ShowStack()
    {
        ShowQuestion();
        Manager.Instance.DelayCall(0.6f, ShowMessage);
    }

    /// <summary>
    /// The end is booked together with the start, so the waiting stops after two seconds without an
    /// answer.
    /// </summary>
    private static void Wait(bool useIcon)
    {
        PanelHelper.StartWaiting(useIcon);
        Manager.Instance.DelayCall(2, PanelHelper.StopWaiting);
    }
}
