namespace Tesmer;

/// <summary>Ladders of levels that are played in one run.</summary>
public enum ChallengeType
{
    Rush = 0,
    Adventure = 1,
}
