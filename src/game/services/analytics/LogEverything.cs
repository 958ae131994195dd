namespace Tesmer;

/// <summary>Writes a line whenever its object is switched on or off: put it on one to find out when that happens.</summary>
public sealed class LogEverything : Component
{
    protected override void OnEnable() => Write(nameof(OnEnable));

    protected override void OnDisable() => Write(nameof(OnDisable));

    private void Write(string what) => Stage.Log.Error($"{Object.Name} {what}");
}
