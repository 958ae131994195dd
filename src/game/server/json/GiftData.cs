namespace Brenvik.Server;

/// <summary>A gift for everybody who types its code.</summary>
public sealed record GiftData(string Code, string Title, string Message, string Rewards, string Conditions);
