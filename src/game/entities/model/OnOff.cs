namespace Tesmer;

/// <summary>Something on a board that is on or off.</summary>
public abstract class OnOff : Entity;
