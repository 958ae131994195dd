namespace Tesmer;

/// <summary>A map in view whose levels can be tapped.</summary>
public interface ILevelMap
{
    /// <summary>Does what a tap on a level's button does, wherever the map has scrolled to.</summary>
    /// <returns>Whether the map has a button for it that can be tapped.</returns>
    bool TapLevel(int level);
}
