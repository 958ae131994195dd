namespace Tesmer;

/// <summary>Hears when its page of the main menu comes on show.</summary>
public interface IShowPage
{
    void OnShowPage();
}
