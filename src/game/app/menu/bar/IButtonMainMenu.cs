namespace Tesmer;

/// <summary>Stands beside the button of a tab, and hears when its page comes and goes.</summary>
public interface IButtonMainMenu
{
    void ChangeToSelect();

    void ChangeToNormal();
}
