namespace Tesmer;

/// <summary>A number that stays: finished at once, or never.</summary>
public sealed class FixedFloatController : FloatController
{
    public static FixedFloatController Create(float value, bool isLoop)
    {
        var controller = new FixedFloatController();
        controller.Construct2(value, isLoop);
        return controller;
    }

    /// <param name="isLoop">Runs until it is stopped.</param>
    public void Construct2(float value, bool isLoop) => Construct(value, isFinished: !isLoop);
}
