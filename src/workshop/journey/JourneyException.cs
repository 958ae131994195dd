namespace TootleTown.Workshop.Journeys;

/// <summary>A line of a journey says nothing that can be understood.</summary>
internal sealed class JourneyException(string message) : Exception(message);
