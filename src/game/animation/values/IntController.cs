using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public class IntController : BaseController<int>
{
    /// <inheritdoc cref="FloatController.Default"/>
    public static readonly IntController Default = new();
}
