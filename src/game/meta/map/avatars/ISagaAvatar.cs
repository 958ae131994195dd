namespace Tesmer;

/// <summary>The picture of a player on a map, as seen by what moves it.</summary>
public interface ISagaAvatar
{
    /// <summary>What hops.</summary>
    Transform Target { get; }

    /// <summary>Lies on the button below it.</summary>
    Transform Shadow { get; }
}
