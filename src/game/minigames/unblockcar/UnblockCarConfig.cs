namespace Tesmer.MiniGames.UnblockCar;

/// <summary>How the ambulance of a puzzle leaves, and which cars stand in its way.</summary>
public sealed class UnblockCarConfig : SingletonTableAsset<UnblockCarConfig>
{
    /// <summary>Seconds between the free way and the start.</summary>
    public float AmbulanceMoveOutDelayTime { get; private set; } = 0.5f;

    /// <summary>In units of the world a second.</summary>
    public float AmbulanceMoveOutSpeed { get; private set; } = 12;

    /// <summary>Cars of two cells, in the order in which a level takes them.</summary>
    public IReadOnlyList<string> ShortCars { get; } = ["wagon-turquoise", "camper-navy", "pickup-orange", "camper-pink", "pickup-navy", "wagon-orange"];

    /// <summary>Cars of three cells.</summary>
    public IReadOnlyList<string> LongCars { get; } = ["bus-turquoise", "log-truck-orange", "tanker-pink", "log-truck-navy", "bus-pink", "tanker-turquoise"];
}
