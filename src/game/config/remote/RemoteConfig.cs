namespace Tesmer;

/// <summary>
/// The live settings. Each has a value built into the game. At the start a service is asked once for newer ones; when it doesn't
/// answer in time, those of its last answer count. An answer that comes late still counts from then on.
/// </summary>
public static partial class RemoteConfig
{
    /// <summary>Seconds to wait for an answer, unless the caller says otherwise.</summary>
    public const float InitTimeout = 3.5f;

    /// <summary>Stands between the numbers of a list.</summary>
    internal const char ItemSeparator = ',';

    static RemoteConfig() => Stage.Closed += static () => BaseController.All.ForEach(static controller => controller.Reset());

    internal static IReadOnlyList<BaseController> Settings => BaseController.All;

    /// <summary>Who is asked: whoever was there before the game, else this machine.</summary>
    private static ISettings Service
    {
        get
        {
            if (!Stage.Services.HasSettings)
                Stage.Services.Settings = new LocalRemoteConfig();
            return Stage.Services.Settings;
        }
    }

    /// <summary>Asks for the settings.</summary>
    /// <param name="callback">Hears once whether the service answered in time.</param>
    /// <param name="timeout">In seconds; 0 or less for the usual time.</param>
    public static void Init(Callback<bool>? callback, float timeout)
    {
        Manager manager = Manager.Instance;
        bool answered = false;
        DelayCallController? timer = null;
        timer = manager.DelayCallReturn(timeout > 0 ? timeout : InitTimeout, () =>
        {
            if (!Volatile.Read(ref answered))
                Finish(false);
        });
        // This may come on a thread of the service.
        Service.Fetch(fetched =>
        {
            Volatile.Write(ref answered, true);
            manager.CallOnUpdate(() => Finish(fetched));
        });

        void Finish(bool fetched)
        {
            Manager.StopDelayCall(ref timer);
            if (fetched)
                OnFetchSuccess();
            else
                OnFetchFailed();
            callback?.Invoke(fetched);
            callback = null;
        }
    }

    /// <summary>Takes settings that answer at once, and does nothing else that a start does with them: for tools.</summary>
    internal static void Peek() => Service.Fetch(static _ => BaseController.All.ForEach(static controller => controller.OnFetched()));

    private static void OnFetchSuccess()
    {
        BaseController.All.ForEach(controller => controller.OnFetched());
        CheckSpecialEventsFinished();
        LocalPrefs.ActiveBannerGiftCode = GiftCode != "" && GiftCode != LocalPrefs.FreeGiftCode;
        LocalPrefs.FreeGiftCode = GiftCode;
    }

    private static void OnFetchFailed()
    {
        BaseController.All.ForEach(controller => controller.OnFetchFailed());
        CheckSpecialEventsFinished();
        LocalPrefs.ActiveBannerGiftCode = false;
        LocalPrefs.FreeGiftCode = "";
    }
}
