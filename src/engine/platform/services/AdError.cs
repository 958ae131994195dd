namespace TootleTown.Engine;

/// <summary>Why there is no advertisement, in the words and numbers of who has them.</summary>
public sealed record AdError(int Code, string Message)
{
    /// <summary>Nobody has one.</summary>
    public static AdError None { get; } = new(3, "there is none");
}
