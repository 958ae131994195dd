namespace Tesmer.Actions;

/// <inheritdoc/>
public sealed class CallFuncFloat : CallFuncValue<float>
{
    public static CallFuncFloat Create(BaseController<float> controller, Callback<float> callback)
    {
        var created = new CallFuncFloat();
        created.Construct(controller, callback);
        return created;
    }

    /// <summary>Values that go to and fro for ever, so many units a second.</summary>
    public static CallFuncFloat CreatePingPong(float start, float end, float speed, Callback<float> callback) =>
        Create(PingPongFloatController.CreateLoop(start, end, speed), callback);
}
