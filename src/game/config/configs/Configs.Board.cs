namespace Tesmer;

// The board, and what things on it are worth.
public sealed partial class Configs
{
    public const int BoardMaxColumn = 9;
    public const int BoardMaxRow = 9;

    /// <summary>The size of a cell, in units of the world.</summary>
    public const float BoardCellSize = 1.1f;

    /// <summary>The mana that fills the garage, unless the level says otherwise.</summary>
    public const int GarageMana = 15;

    public const int MinMatching = 3;

    /// <summary>With so few moves left, the card of a special car reminds of itself.</summary>
    public const int MOVE_COUNT_SHOW_HINT = 5;

    // Cars that left the board in one turn, for the three words of praise
    public const int ComboCar1 = 6;
    public const int ComboCar2 = 9;
    public const int ComboCar3 = 12;

    /// <summary>For a match of three cars, four, and so on.</summary>
    private static readonly int[] _matchingScores = [150, 240, 350, 480, 630];

    public const int CarScore = 50;
    public const int JokerScore = 50;
    public const int Target1HitScore = 50;
    public const int BoxScore = Target1HitScore;
    public const int AmbulanceScore = 150;
    public const int HelicopterScore = 300;
    public const int TrainScore = 500;
    public const int TrafficConeScore = 100;
    public const int SnowScore = 100;
    public const int LockerScore = 75;
    public const int WreckScore = 300;
    public const int SleeperScore = 100;
    public const int GrassScore = 100;
    public const int BarrierScore = 200;
    public const int ContainerScore = 100;
    public const int StreetLightScore = 100;
    public const int TrafficLightScore = 100;
    public const int TramScore = 500;
    public const int GasPumpScore = 100;
    public const int CarryTruckScore = 150;
    public const int FireTruckScore = 150;
    public const int RadarTruckScore = 150;
    public const int FountainScore = 200;
    public const int ConstructionScore = 150;
    public const int SpaceshipScore = 350;
    public const int BenchScore = 200;
    public const int SnowmanScore = 300;
    public const int PlaneScore = 250;
    public const int ConcreteBarrierScore = 300;
    public const int RaceCarScore = 250;
    public const int FlowerpotScore = 100;
    public const int RoadBlockScore = 300;
    public const int LiftTruckBoxScore = 200;
    public const int AircraftScore = 350;
    public const int Locker2Score = 75;
    public const int TireTrayScore = 200;
    public const int BatteryCarScore = 200;
    public const int IceScore = 150;
    public const int UFOScore = 150;
    public const int SculptureScore = 350;
    public const int BallTrayScore = 250;
    public const int Obstacle1x2Score = 200;

    public static int GetMatchingScore(int carCount) => _matchingScores.ForceGet(carCount - MinMatching);

    /// <summary>Which praise so many cars deserve, from 0; -1 for none.</summary>
    public static int GetComboCar(int carCount) => carCount switch
    {
        >= ComboCar3 => 2,
        >= ComboCar2 => 1,
        >= ComboCar1 => 0,
        _ => -1,
    };
}
