namespace Tesmer;

public enum MiniGameType
{
    /// <summary>A car has to get out between others that slide.</summary>
    UnblockCar = 0,
}
