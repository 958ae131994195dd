namespace Tesmer;

/// <inheritdoc cref="IPopupConfirmOption"/>
public sealed class PopupConfirmOption : BaseConfirmOption, IPopupConfirmOption;
