using Tesmer.Actions;

namespace Tesmer;

/// <summary>A popup over a level, from its layout table: the shade falls, the board springs up, and nothing below can be touched.</summary>
public sealed class LevelPopup : Component
{
    private const int Order = 100;
    private const float OpenTime = 0.35f;
    private const float CloseTime = 0.18f;
    private const float SmallestScale = 0.55f;

    /// <summary>What is heard when a popup opens that has something of its own to say.</summary>
    private static readonly Dictionary<string, string> _openSounds = new()
    {
        ["popup-start-level"] = "panelTarget",
        ["popup-level-message"] = "panelRetry",
        ["popup-retry"] = "panelRetry",
        ["popup-buy-booster"] = "panelBooster",
        ["banner-level-complete"] = "LevelComplete",
        ["banner-level-failed"] = "popupLevelFailed",
    };

    private static int _openCount;

    private StageObject _board = null!;
    private CanvasGroup _group = null!;
    private bool _isClosing;

    static LevelPopup() => Stage.Closed += static () => (_openCount, AllClosed) = (0, null);

    /// <summary>Called each time when the last open popup has gone.</summary>
    public static Callback? AllClosed { get; set; }

    public static bool IsAnyOpen => _openCount > 0;

    public LayoutView View { get; private set; } = null!;

    /// <summary>Opens a popup.</summary>
    /// <param name="layout">The name of its table.</param>
    public static LevelPopup Open(string layout)
    {
        var root = new StageObject(layout);
        root.Add<Canvas>(canvas => (canvas.SortingLayer, canvas.SortingOrder) = (SortingLayer.UI, Order + _openCount));
        return root.Add<LevelPopup>(popup => popup.Build(layout));
    }

    /// <summary>Adds what a click does; the popup closes first.</summary>
    public LevelPopup On(string button, Callback clicked)
    {
        View.Button(button, () => Close(clicked));
        return this;
    }

    /// <summary>Goes, then calls back. Once is enough.</summary>
    public void Close(Callback? callback = null)
    {
        if (_isClosing)
            return;
        _isClosing = true;
        _group.Interactable = false;
        Stage.Sound.Play("ShowPopup");
        Object.PlayAction(Sequence.Create(
            Parallel.Create(
                Scale.Create(_board, 1, SmallestScale, CloseTime, Easers.CubeIn),
                CallFuncFloat.Create(LerpFloatController.Create(1, 0, CloseTime), alpha => _group.Alpha = alpha)),
            () =>
            {
                Object.Destroy();
                _openCount--;
                callback?.Invoke();
                if (_openCount == 0)
                    AllClosed?.Invoke();
            }));
    }

    /// <summary>Who asked for the goal comes to life in the place of the still picture, in its mood.</summary>
    private static void ShowCharacter(Image picture)
    {
        TargetType target = Board.Instance?.TargetType ?? TargetType.None;
        if (Enum.TryParse(picture.Sprite!.Name.Split('-')[^1], ignoreCase: true, out CharacterAnimation mood))
            SetCharacterSkeleton.Replace(picture, UIFactory.GetCharacterType(target), mood);
        else
            picture.Sprite = UIFactory.GetCharacter(target);
    }

    private void Build(string layout)
    {
        _openCount++;
        View = Layout.Get(layout).Build(Transform);
        _group = View.Root.Add<CanvasGroup>();
        _board = new StageObject("board", View.Root.Transform);
        _board.Rect.Stretch();
        Transform shade = View.Has("shade") ? View["shade"].Transform : View.Has("ground") ? View["ground"].Transform : _board.Transform;
        foreach (Transform child in View.Root.Transform.Children.ToArray())
            if (child != shade && child != _board.Transform)
                child.SetParent(_board.Transform, worldPositionStays: false);

        if (View.Has("character"))
            ShowCharacter(View.Image("character"));
        Stage.Sound.Play(_openSounds.GetValueOrDefault(layout, "ShowPopupCommon"));
        _group.Alpha = 0;
        Object.PlayAction(Parallel.Create(
            Scale.Create(_board, SmallestScale, 1, OpenTime, Easers.BackOut),
            CallFuncFloat.Create(LerpFloatController.Create(0, 1, OpenTime / 2), alpha => _group.Alpha = alpha)));
    }
}
