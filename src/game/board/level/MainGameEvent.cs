namespace Tesmer;

/// <summary>The bus of a board and the game that is played on it.</summary>
public sealed class MainGameEvent : EventManager<MainGameEventID>;
