namespace Brenvik;

/// <summary>Tells every component of a popup's object how far the popup is.</summary>
internal static class PopupAction
{
    // By index: a listener may add components.
    public static void EmitOpenPopup(StageObject popup)
    {
        for (int i = 0; i < popup.Components.Count; i++)
            (popup.Components[i] as IOpenPopup)?.OnOpenPopup();
    }

    public static void EmitOpenComplete(StageObject popup)
    {
        for (int i = 0; i < popup.Components.Count; i++)
            (popup.Components[i] as IOpenComplete)?.OnOpenComplete();
    }

    public static void EmitClosePopup(StageObject popup)
    {
        bool viaButton = popup.Get<PopupBehaviour>() is { IsCloseByButton: true };
        for (int i = 0; i < popup.Components.Count; i++)
            (popup.Components[i] as IClosePopup)?.OnClosePopup(viaButton);
    }

    public static void EmitCloseComplete(StageObject popup)
    {
        for (int i = 0; i < popup.Components.Count; i++)
            (popup.Components[i] as ICloseComplete)?.OnCloseComplete();
    }
}
