namespace Tesmer;

/// <summary>A place in the small ranking of a level.</summary>
/// <param name="IdName">Which of the made-up names; less than 0 for the player.</param>
/// <param name="IdAvatar">Which of the faces of others; less than 0 for the player.</param>
public readonly record struct OtherScore(int IdName, int IdAvatar, int Score)
{
    public bool IsPlayer => IdAvatar < 0;

    public static OtherScore OfPlayer(int score) => new(-1, -1, score);
}
