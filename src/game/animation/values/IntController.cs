using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public class IntController : BaseController<int>;
