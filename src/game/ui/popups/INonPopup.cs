namespace Brenvik;

/// <summary>Stands for no popup, where something else keeps the player busy and tells so as popups do.</summary>
public interface INonPopup;
