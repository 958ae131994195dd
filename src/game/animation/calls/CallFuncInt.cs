/*
 * Binds the generic value action to int, so a controller's whole numbers reach a callback.
 */
namespace Tesmer.Actions;

/// <inheritdoc/>
public sealed class CallFuncInt : CallFuncValue<int>
{
    public static CallFuncInt Create(BaseController<int> controller, Callback<int> callback)
    {
        var created = new CallFuncInt();
        created.Construct(controller, callback);
        return created;
    }
}
