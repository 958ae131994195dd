using Tesmer;

namespace Brenvik;

/// <summary>Hears of the back key and of Enter while it is the screen that came last.</summary>
public interface IKeyListener : Tesmer.IKeyListener
{
    /// <param name="key">Escape or Return; the Enter of the number pad counts as Return.</param>
    void OnKeyPress(Key key);

    /// <summary>Neither of the two went down: time for keys of one's own.</summary>
    void OnOtherKeys()
    {
    }

    // A key that is pressed while something moves is lost: it was meant for what is going away.
    void Tesmer.IKeyListener.OnUpdateKey()
    {
        if (Stage.Pointers.Locked)
            return;
        if (KeyManager.BackPressed)
            OnKeyPress(Key.Escape);
        else if (KeyManager.EnterPressed)
            OnKeyPress(Key.Return);
        else
            OnOtherKeys();
    }
}
