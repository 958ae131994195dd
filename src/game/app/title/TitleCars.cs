namespace Tesmer;

/// <summary>Lets the cars of the title picture arrive one after the other, and passes touches on to them.</summary>
internal sealed class TitleCars : Component
{
    private const float FirstArrival = 0.15f;
    private const float ArrivalStep = 0.2f;

    private const float GreetingStep = 0.24f;

    /// <summary>A moment at which every car had arrived.</summary>
    private const float LongAgo = -10;

    /// <summary>The hindmost first.</summary>
    public TitleCar[] Cars { get; set; } = [];

    /// <summary>Whether they come only now.</summary>
    public bool Arrive { get; set; } = true;

    /// <summary>Lets them toot one after the other, from the deepest horn to the highest, and then all together.</summary>
    public IEnumerator<Wait?> Greet()
    {
        for (int i = Cars.Length - 1; i >= 0; i--)
        {
            Cars[i].Toot();
            yield return Wait.Seconds(GreetingStep);
        }
        yield return Wait.Seconds(GreetingStep);
        foreach (TitleCar car in Cars)
            car.Toot();
    }

    protected override void OnFirstFrame()
    {
        for (int i = 0; i < Cars.Length; i++)
            Cars[i].ArriveAfter(Arrive ? FirstArrival + i * ArrivalStep : LongAgo);
    }

    protected override void OnFrame()
    {
        foreach (Touch touch in Stage.Input.Touches)
        {
            if (touch.Phase != TouchPhase.Began)
                continue;
            Vector2 place = Camera.Main!.ScreenToWorld(touch.Position);
            for (int i = Cars.Length - 1; i >= 0; i--)
            {
                if (!Cars[i].Covers(place))
                    continue;
                Cars[i].Toot();
                break;
            }
        }
    }
}
