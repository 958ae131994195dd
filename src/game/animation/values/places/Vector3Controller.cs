using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
/// <remarks>Those that come with the game move x and y alone; z keeps the value of the start.</remarks>
public class Vector3Controller : BaseController<Vector3>
{
    public Vector3 GetStart() => Start;
}
