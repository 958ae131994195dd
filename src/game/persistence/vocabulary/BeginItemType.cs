namespace Tesmer;

/// <summary>What a player can take into a level from its start.</summary>
public enum BeginItemType
{
    Non = -1,
    NextCar = 0,
    AddMove = 1,
    DoubleMana = 2,
}
