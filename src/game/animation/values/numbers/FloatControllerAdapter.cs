using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public sealed class FloatControllerAdapter : MappedController<FloatControllerAdapter, float>;
