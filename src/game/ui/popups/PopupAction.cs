using Tesmer;

namespace Brenvik;

/// <summary>
/// Tells every component of a popup's object how far the popup is. Who fails at it is reported, and the popup goes on: half filled it can still
/// be closed.
/// </summary>
internal static class PopupAction
{
    public static void EmitOpenPopup(StageObject popup) => Tell<IOpenPopup>(popup, static listener => listener.OnOpenPopup());

    public static void EmitOpenComplete(StageObject popup) => Tell<IOpenComplete>(popup, static listener => listener.OnOpenComplete());

    public static void EmitClosePopup(StageObject popup)
    {
        bool viaButton = popup.Get<PopupBehaviour>() is { IsCloseByButton: true };
        Tell<IClosePopup>(popup, listener => listener.OnClosePopup(viaButton));
    }

    public static void EmitCloseComplete(StageObject popup) => Tell<ICloseComplete>(popup, static listener => listener.OnCloseComplete());

    private static void Tell<T>(StageObject popup, Action<T> call) where T : class
    {
        // By index: a listener may add components.
        for (int i = 0; i < popup.Components.Count; i++)
        {
            if (popup.Components[i] is not T listener)
                continue;
            try
            {
                call(listener);
            }
            catch (Exception failure)
            {
                Stage.Log.Error(failure, $"{listener.GetType().Name} of '{popup}'");
            }
        }
    }
}
