namespace Tesmer;

/// <summary>A sentence in the player's language, ready to be said.</summary>
/// <param name="Mood">A picture beside the speaker; negative for none.</param>
internal readonly record struct DialogueLine(CharacterType Character, CharacterAnimation Emotion, int Mood, string Text);
