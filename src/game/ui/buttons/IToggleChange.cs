namespace Brenvik;

/// <summary>Hears when the toggle on its object is switched.</summary>
public interface IToggleChange
{
    void OnValueChange(bool isOn);
}
