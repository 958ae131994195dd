namespace Tesmer;

/// <inheritdoc cref="IConfirmRestart"/>
public sealed class PopupConfirmRestartOrQuit : BaseConfirmOption, IConfirmRestart;
