/*
 * Binds the generic value action to Vector3; its factory takes a Vector3Controller, not any
 * BaseController.
 */
namespace Tesmer.Actions;

/// <inheritdoc/>
public sealed class CallFuncVector3 : CallFuncValue<Vector3>
{
    public static CallFuncVector3 Create(Vector3Controller controller, Callback<Vector3> callback)
    {
        var created = new CallFuncVector3();
        created.Construct(controller, callback);
        return created;
    }
}
