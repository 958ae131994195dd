namespace Tesmer;

/// <summary>A talk at a level.</summary>
public sealed record DialogueData(int Level, LocationDialogue Location, List<SentenceData> Sentences);
