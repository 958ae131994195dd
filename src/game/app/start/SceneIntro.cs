namespace Tesmer;

/// <summary>The first thing that a new player sees: the cars of the town drive up and say hello. Then the game is loaded.</summary>
public sealed class SceneIntro : SceneBehaviour<SceneIntro>
{
    private const float UntilSkip = 1;
    private const float Length = 15;

    /// <summary>From greeting to greeting. The first one comes when all cars have arrived.</summary>
    private const float GreetingPause = 4.5f;

    private LayoutView _view = null!;

    static SceneIntro() => Stage.Closed += static () => Seconds = 0;

    /// <summary>How long the player has looked at it.</summary>
    public static float Seconds { get; private set; }

    /// <summary>Nothing else leads a new player on.</summary>
    protected override bool IsNeeded => true;

    public static void Build()
    {
        TitleScene.Build();
        new StageObject("Canvas").Add<Canvas>(canvas => canvas.SortingLayer = SortingLayer.UI).Object.Add<SceneIntro>();
    }

    public void Skip() => Stage.Scenes.Load(Scenes.Loading);

    protected override void OnFrame() => Seconds += Stage.Time.Delta;

    protected override void OnAwake()
    {
        _view = Layout.Find("intro-screen").Build(Transform);
        _view.Button("skip button", Skip);
        StartRoutine(Play());
        StartRoutine(Greet());
    }

    private IEnumerator<Wait?> Play()
    {
        StageObject button = _view["skip button"];
        button.SetActive(false);
        yield return Wait.Seconds(UntilSkip);
        // Without the button nobody is kept waiting.
        if (!_view.IsUsable)
        {
            Skip();
            yield break;
        }
        button.SetActive(true);
        Vector3 size = button.Transform.LocalScale;
        button.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(button.Transform, size, 0.35f).Ease(EaseType.BackOut);
        yield return Wait.Seconds(Length);
        Skip();
    }

    private static IEnumerator<Wait?> Greet()
    {
        yield return Wait.Seconds(GreetingPause / 2);
        while (Stage.Scenes.Find<TitleCars>() is { } cars)
        {
            yield return Wait.For(cars.StartRoutine(cars.Greet()));
            yield return Wait.Seconds(GreetingPause);
        }
    }
}
