namespace TootleTown.Engine;

/// <summary>Is on or off, and changes with every click.</summary>
public sealed class Toggle : Control, IClickable
{
    private bool _isOn;

    /// <summary>Shown while it is on.</summary>
    public Graphic? CheckMark { get; set { field = value; Show(); } }

    /// <summary>Of the toggles in a group one is on.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Forget(this);
            field = value;
            value?.Register(this);
        }
    }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value || !value && Group?.MayTurnOff(this) == false)
                return;
            SetSilently(value);
            if (value)
                Group?.TurnOffOthers(this);
            Changed?.Invoke(value);
        }
    }

    public event Action<bool>? Changed;

    public void OnPointerClick(Pointer pointer)
    {
        if (Usable)
            IsOn = !IsOn;
    }

    /// <summary>Sets it without telling anybody.</summary>
    public void SetSilently(bool isOn)
    {
        _isOn = isOn;
        Show();
    }

    protected override void OnGone() => Group?.Forget(this);

    private void Show()
    {
        if (CheckMark != null)
            CheckMark.Enabled = _isOn;
    }
}
