namespace TootleTown.Engine;

/// <summary>Bends progress: takes the part of the time that has passed, answers the part of the way.</summary>
public delegate float Easer(float t);
