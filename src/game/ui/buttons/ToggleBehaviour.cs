namespace Brenvik;

/// <summary>What the game's toggles have in common: they click, tell the other components of their object, and may show an icon while they are off.</summary>
public sealed class ToggleBehaviour : Component
{
    private Toggle _toggle = null!;

    /// <summary>What was shown before its object woke: the others are told then.</summary>
    private bool? _early;

    /// <summary>Seen while it is off.</summary>
    public StageObject? OffIcon { get; set; }

    /// <summary>Lets only others switch it off: one of several that exclude each other.</summary>
    public bool BlockWhenOn { get; set; }

    /// <summary>The name of the sound of a click.</summary>
    public string ClickSound { get; set; } = "ClickButton";

    /// <summary>Shows its state without telling anybody that it changed.</summary>
    public void Show(bool isOn)
    {
        if (_toggle == null)
        {
            _early = isOn;
            return;
        }
        _toggle.SetSilently(isOn);
        Tell(isOn);
    }

    protected override void OnCreate()
    {
        _toggle = Object.GetOrAdd<Toggle>();
        _toggle.Changed += OnValueChange;
        if (_early is { } isOn)
            Show(isOn);
    }

    private void OnValueChange(bool isOn)
    {
        Stage.Sound.Play(ClickSound);
        Tell(isOn);
    }

    private void Tell(bool isOn)
    {
        OffIcon?.SetActive(!isOn);
        if (BlockWhenOn)
            _toggle.Interactable = !isOn;
        foreach (Component component in Object.Components)
            (component as IToggleChange)?.OnValueChange(isOn);
    }
}
