using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public class FloatController : BaseController<float>
{
    /// <summary>Stands at 0, for whoever needs a controller and has none.</summary>
    public static readonly FloatController Default = new();
}
