namespace Tesmer;

/// <summary>The main component of a scene.</summary>
public abstract class SceneBehaviour<T> : StaticSingleton<T> where T : SceneBehaviour<T>;
