namespace Brenvik;

/// <summary>Does what the button on its object is there for.</summary>
public interface IClickButton
{
    void OnClickButton();
}
