namespace Calvenor.Backend;

/// <summary>The player as the service for texts and gifts knows them; nobody before they have signed in there.</summary>
public sealed class BackendUniqueIds
{
    public string? BackendId { get; set; }

    /// <summary>The player within this game: what the game keeps of them stands below it.</summary>
    public string? BackendEntityID { get; set; }

    public string? BackendEntityType { get; set; }
}
