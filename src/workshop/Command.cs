namespace TootleTown.Workshop;

/// <summary>Something that the workshop can do.</summary>
/// <param name="Run">Does it and answers the exit code.</param>
internal sealed record Command(string Name, string Arguments, string Purpose, Func<Arguments, int> Run);
