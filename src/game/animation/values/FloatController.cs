using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public class FloatController : BaseController<float>;
