namespace Tesmer;

/// <summary>When a hint comes that may come again: after so many occasions first, then each time after some more.</summary>
public sealed record StartStep(int Start = 1, int Step = 1);
