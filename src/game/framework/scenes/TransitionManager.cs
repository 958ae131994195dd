namespace Tesmer;

/// <summary>
/// Changes the scenes. The last picture of the old scene lies over the new one until that stands, and fades away; on the way to a
/// level, and from loading, nothing waits for that. Who leaves the menu or a level for a level passes through a scene in between, and
/// the level is loaded behind that one.
/// </summary>
public sealed class TransitionManager : Singleton<TransitionManager>
{
    public const float LoadingToMainMenuDelay = 0.1f;
    public const float MainGameToMainMenuDelay = 0.1f;

    /// <summary>Seconds in which the old picture fades.</summary>
    public const float TransitionDuration = 0.2f;

    /// <summary>What the log says, behind its name, of a scene in which the player can do something.</summary>
    internal const string Opened = " is open";

    private const int AboveAllCameras = 1000;

    private Camera _camera = null!;
    private SpriteRenderer _picture = null!;
    private Routine? _fading;
    private string _prevSceneName = "";

    /// <summary>Where the change leads that is on its way, and what was asked for meanwhile.</summary>
    private string _destination = "";
    private string? _next;

    static TransitionManager() => Stage.Closed += () => OnFinished = null;

    /// <summary>
    /// Called once, when the change is over. The new scene sets it while it is being created. It isn't called in a scene that is left
    /// again at once.
    /// </summary>
    public static Callback? OnFinished { get; set; }

    /// <summary>The scene that was asked for last.</summary>
    public string SceneName { get; private set; } = "";

    /// <summary>The last picture of the old scene, while it lies over the new one.</summary>
    public Texture? Screenshot => _picture.Sprite?.Texture;

    /// <summary>A change is on its way.</summary>
    public bool IsChanging { get; private set; }

    /// <summary>Goes to a scene. During another change it comes after that one; the last wish counts.</summary>
    /// <exception cref="ArgumentException">There is no such scene; the player stays where they are.</exception>
    public static void LoadScene(string sceneName)
    {
        if (!Stage.Scenes.Knows(sceneName))
            throw new ArgumentException($"there is no scene '{sceneName}'");
        TransitionManager manager = Instance;
        if (manager.IsChanging)
            manager._next = sceneName == manager._destination ? null : sceneName;
        else
            manager.LoadSceneWithTransition(sceneName);
    }

    public static void LoadMainMenu() => LoadScene(Scenes.MainMenu);

    public static void LoadMainGame() => LoadScene(Scenes.MainGame);

    public static void LoadUnblockCar()
    {
        LoadScene(Scenes.UnblockCar);
        Stage.Sound.Music.FadeTo(0);
    }

    public static void ReloadScene() => LoadScene(Stage.Scenes.Active.Name);

    protected override bool IsNeeded => true;

    protected override void OnAwake()
    {
        _camera = Object.Add<Camera>(camera => (camera.Private, camera.Depth, camera.Enabled) = (true, AboveAllCameras, false));
        _picture = Object.Add<SpriteRenderer>(picture => (picture.CrossesWindow, picture.Enabled) = (true, false));
        Stage.Scenes.Unloaded += _ => ShowLastPicture();
    }

    private void LoadSceneWithTransition(string sceneName)
    {
        bool passes = sceneName == Scenes.MainGame && SceneName is Scenes.MainMenu or Scenes.MainGame;
        if (passes && !Stage.Scenes.Knows(Scenes.Transition))
            throw new ArgumentException($"there is no scene '{Scenes.Transition}'");
        if (passes)
            Transition.NextScene = sceneName;
        (_destination, IsChanging) = (sceneName, true);
        EventID.StartLoadScene.Broadcast();
        (_prevSceneName, SceneName) = (SceneName, passes ? Scenes.Transition : sceneName);
        StartRoutine(_prevSceneName == Scenes.Transition && SceneName == Scenes.MainGame ? ChangeInBackground() : ChangeUnderPicture());
    }

    private IEnumerator<Wait?> ChangeInBackground()
    {
        Stage.Scenes.LoadInBackground(SceneName);
        while (Stage.Scenes.Active.Name != SceneName)
            yield return null;
        FinishUnderPicture();
    }

    private IEnumerator<Wait?> ChangeUnderPicture()
    {
        yield return Statics.WaitForFrameEnd;
        Stage.Scenes.Load(SceneName);
        do
            yield return null;
        while (!Stage.Pictures.Ready);

        bool fromLoading = _prevSceneName is "" or Scenes.Loading;
        if (SceneName == Scenes.MainMenu && (fromLoading || _prevSceneName == Scenes.MainGame))
            yield return Wait.Seconds(fromLoading ? LoadingToMainMenuDelay : MainGameToMainMenuDelay);
        if (fromLoading || SceneName == Scenes.Transition)
        {
            FinishUnderPicture();
            yield break;
        }
        yield return Wait.For(StartRoutine(FadePicture()));
        Finish();
    }

    /// <summary>What comes begins at once: the old picture fades while it does.</summary>
    private void FinishUnderPicture()
    {
        _fading = StartRoutine(FadePicture());
        Finish();
    }

    private IEnumerator<Wait?> FadePicture()
    {
        // The frame that built the scene may have been a long one: it doesn't count.
        do
            yield return null;
        while (!Stage.Pictures.ReadyNow);
        for (float elapsed = Stage.Time.UnscaledDelta; elapsed < TransitionDuration; elapsed += Stage.Time.UnscaledDelta)
        {
            _picture.Color = Color.White.WithAlpha(MathF.Cos(MathF.PI / 2 * elapsed / TransitionDuration));
            yield return null;
        }
        HidePicture();
    }

    private void HidePicture()
    {
        _picture.Sprite?.Texture.Free();
        (_picture.Enabled, _camera.Enabled, _picture.Sprite) = (false, false, null);
        Stage.Pointers.Release(_picture);
    }

    /// <summary>The old scene has just been drawn for the last time.</summary>
    private void ShowLastPicture()
    {
        _fading?.Stop();
        HidePicture();
        if (!IsChanging)
            return;
        // A click would press something behind it.
        Stage.Pointers.Lock(_picture);
        // Nothing was drawn in a run that nobody sees.
        if (Stage.Screen.Copy() is not { } screenshot)
            return;
        _picture.Sprite = Sprite.Whole(screenshot);
        _picture.Size = _camera.WindowBounds.Size;
        _picture.Color = Color.White;
        (_picture.Enabled, _camera.Enabled) = (true, true);
    }

    private void Finish()
    {
        IsChanging = false;
        (UserInput.Enabled, UserInput.ForceBlockRayCast) = (true, false);
        Stage.Log.Info(SceneName + Opened);
        (Callback? finished, string? next) = (OnFinished, _next);
        (OnFinished, _next) = (null, null);
        if (next != null)
            LoadSceneWithTransition(next);
        else
            finished?.Invoke();
    }
}
