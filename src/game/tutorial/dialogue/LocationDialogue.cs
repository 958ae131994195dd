namespace Tesmer;

/// <summary>Where a talk takes place.</summary>
public enum LocationDialogue
{
    menu = 0,
    ingame = 1,
    win = 2,
    lose = 3,
}
