using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public sealed class FuncIntController : MappedController<FuncIntController, int>;
