namespace Tesmer;

/// <summary>
/// The goals of levels. Each counts one kind of element. A new one stands last here, in <see cref="DescTextID"/> with its line in
/// each language, and in <see cref="MainGameEventID"/>; what it counts is a row in "ExtensionMethods.Entity.cs", its picture
/// one in "assets/art/ids.tsv", and the demonstration behind its (i) one in "Info.Choosing.cs".
/// </summary>
public enum TargetType
{
    /// <summary>Cars that leave are counted.</summary>
    None = -1,
    HelpAmbulance = 0,
    HelpHelicopter = 1,
    HelpTrain = 2,
    ClearSnow = 3,
    RepairWreck = 4,
    PlantGrass = 5,
    CollectGarbage = 6,
    HelpTram = 7,
    CollectGasPump = 8,
    CollectCarryTruck = 9,
    CollectPhoneBox = 10,
    HelpFireTruck = 11,
    HelpRadarTruck = 12,
    CollectFountain = 13,
    CollectConstruction = 14,
    HelpSpaceship = 15,
    CollectBench = 16,
    CollectTree = 17,
    CollectSnowman = 18,
    HelpPlane = 19,
    HelpRaceCar = 20,
    CollectAtomicBarrel = 21,
    CollectFlowerpot = 22,
    CollectMailbox = 23,
    CollectWateringCan = 24,
    CollectLiftTruckBox = 25,
    HelpAircraft = 26,
    CollectTire = 27,
    CollectGasBarrel = 28,
    CollectBox = 29,
    HelpBatteryCar = 30,
    HelpUFO = 31,
    CollectSculpture = 32,
    CollectBall = 33,
    CollectTrashCan = 34,
}
