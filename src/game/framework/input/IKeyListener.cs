namespace Tesmer;

/// <summary>Hears the keys while it is the last one that came.</summary>
public interface IKeyListener
{
    /// <summary>Once a frame: ask <see cref="KeyManager"/> what was pressed.</summary>
    void OnUpdateKey();
}
