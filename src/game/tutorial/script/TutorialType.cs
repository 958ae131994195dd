namespace Tesmer.Tutorials;

/// <summary>What a level's lesson teaches beyond its moves.</summary>
public enum TutorialType
{
    None = 0,
    CollectBox = 1,
    MergeRainbowBus = 2,
    MatchCarVertical = 3,
    HelpAmbulance = 6,
    IntroFlowerBed = 8,
    IntroGarage = 10,
    UseRainbowBus = 11,
    UseTowTruck = 12,
    UsePoliceCar = 13,
}
