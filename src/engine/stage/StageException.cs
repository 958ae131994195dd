namespace TootleTown.Engine;

/// <summary>An error that a component raised during a frame of a strict stage.</summary>
public sealed class StageException(Exception error) : Exception(error.Message, error);
