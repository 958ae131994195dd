namespace Tesmer;

/// <summary>On the way to a level: a car drives up from the town and toots.</summary>
public static class TransitionScene
{
    private const float Scale = 5.4f;
    private const float DriveTime = 0.45f;
    private const float UntilToot = 0.35f;

    /// <summary>Long enough to be a pleasure, and short enough to be one every time.</summary>
    private const float Stay = 0.5f;

    private static readonly Vector2 _place = new(540, 1590);

    /// <summary>Each level brings a car of another colour along, until the player knows all five.</summary>
    private static readonly LevelUnlockAnimId[] _cars = [new(1, 4), new(2, 2), new(3, 3), new(4, 0), new(5, 1)];

    public static void Build()
    {
        Configs.ReadDialoguesAhead();
        TitleScene.BuildTown();
        new StageObject("transition").Add<Transition>(transition => (transition.Configs, transition.Delay, transition.OnPlay) = (_cars, Stay, Play));
    }

    private static void Play(int colour)
    {
        TitleCar car = TitleScene.BuildCar(colour, Scale, _place);
        car.DriveTime = DriveTime;
        car.StartRoutine(Toot(car));
    }

    private static IEnumerator<Wait?> Toot(TitleCar car)
    {
        yield return Wait.Seconds(UntilToot);
        car.Toot();
    }
}
