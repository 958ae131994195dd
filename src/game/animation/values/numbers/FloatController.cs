using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public class FloatController : BaseController<float>
{
    /// <summary>Stands where there is nothing to move: finished, at 0. Everybody shares it, and nobody changes it.</summary>
    public static readonly FloatController Default = new();
}
