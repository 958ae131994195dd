namespace Tesmer;

/// <summary>Hears of one finger, by its places in the world.</summary>
public interface ITouchListener
{
    /// <summary>Answers whether it takes the finger: only then it hears more of it.</summary>
    bool OnTouchPressed(Vector3 pos);

    /// <summary>Answers whether it keeps the finger.</summary>
    bool OnTouchMoved(Vector3 pos);

    void OnTouchReleased(Vector3 pos);
}
