namespace Tesmer;

/// <summary>What somebody says in a talk.</summary>
/// <param name="IdEmotionExtra">A picture beside the speaker; negative for none.</param>
/// <param name="Sentences">The words, by <see cref="LanguageType"/>.</param>
public sealed record SentenceData(int IdCharacter, int IdEmotion, int IdEmotionExtra, string[] Sentences);
