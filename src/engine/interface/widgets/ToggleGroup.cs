namespace TootleTown.Engine;

/// <summary>Lets one toggle be on at a time.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];

    /// <summary>Lets a click on the toggle that is on turn it off.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>The toggle that is on, or none.</summary>
    public Toggle? Chosen => _toggles.Find(toggle => toggle.IsOn);

    internal void Register(Toggle toggle)
    {
        if (!_toggles.Contains(toggle))
            _toggles.Add(toggle);
    }

    internal void Forget(Toggle toggle) => _toggles.Remove(toggle);

    internal bool MayTurnOff(Toggle toggle) => AllowsNone || _toggles.Exists(other => other != toggle && other.IsOn);

    internal void TurnOffOthers(Toggle chosen)
    {
        foreach (Toggle toggle in _toggles.ToArray())
            if (toggle != chosen)
                toggle.IsOn = false;
    }
}
