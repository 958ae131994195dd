using Tesmer;

namespace Brenvik;

/// <summary>Tells everybody which popups open and close. Popups are named by their interfaces.</summary>
public static class PopupHelper
{
    private static readonly Dictionary<Type, Callback<Type>> _popupOpenListeners = [];
    private static readonly Dictionary<Type, Callback<Type>> _popupCloseListeners = [];

    static PopupHelper() => Stage.Closed += () =>
    {
        _popupOpenListeners.Clear();
        _popupCloseListeners.Clear();
        (OnAnyPopupOpen, OnAnyPopupClose) = (null, null);
    };

    /// <summary>A popup begins to open.</summary>
    public static event Callback<Type>? OnAnyPopupOpen;

    /// <summary>A popup has gone.</summary>
    public static event Callback<Type>? OnAnyPopupClose;

    /// <summary>Hears of one popup, as long as the program runs.</summary>
    public static void AddOpenPopupListner(Type popupType, Callback<Type> callback) =>
        _popupOpenListeners[popupType] = _popupOpenListeners.GetValueOrDefault(popupType) + callback;

    /// <inheritdoc cref="AddOpenPopupListner"/>
    public static void AddClosePopupListner(Type popupType, Callback<Type> callback) =>
        _popupCloseListeners[popupType] = _popupCloseListeners.GetValueOrDefault(popupType) + callback;

    public static void PostEventOpenPopupListner(Type popupType) => _popupOpenListeners.GetValueOrDefault(popupType)?.Invoke(popupType);

    public static void PostEventClosePopupListner(Type popupType) => _popupCloseListeners.GetValueOrDefault(popupType)?.Invoke(popupType);

    public static void PostEventOnAnyPopupOpen(Type popupType) => OnAnyPopupOpen?.Invoke(popupType);

    public static void PostEventOnAnyPopupClose(Type popupType) => OnAnyPopupClose?.Invoke(popupType);
}
