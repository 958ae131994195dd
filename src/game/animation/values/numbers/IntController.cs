using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public class IntController : BaseController<int>
{
    /// <summary>Stands where there is nothing to move: finished, at 0. Everybody shares it, and nobody changes it.</summary>
    public static readonly IntController Default = new();
}
