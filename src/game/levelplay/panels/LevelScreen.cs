using Tesmer.Actions;

namespace Tesmer;

/// <summary>The panels round the board. They slide in when the game begins and out when it ends.</summary>
public sealed class LevelScreen : Component
{
    /// <summary>Where the lower panel is out of sight.</summary>
    public const float BottomOffset = -500;

    private const float TopOffset = 700;

    /// <summary>How much lower the upper panel is for the score.</summary>
    private const float ScoreRoadHeight = 56;

    private const float SettingsOffset = 300;
    private const float SettingsTime = 0.2f;

    /// <summary>What stands on a panel jumps up when it has arrived, one after another.</summary>
    private const float JumpScale = 1.08f, JumpTime = 0.11f, JumpStep = 0.03f;

    private static readonly string[] _onTop = ["goal plate", "settings button"];
    private static readonly string[] _onBottom = ["garage", "slot card", .. Enums.SpecialCarTypes.Select(static car => BoosterButton.ElementOf(car))];

    private SlidingPanel _top = null!;
    private SlidingPanel _bottom = null!;

    /// <summary>The panels' elements, by the names in their table.</summary>
    public LayoutView View { get; private set; } = null!;

    private static float Time => MainGameConfig.Instance.ShowHideUIDuration;

    /// <summary>Builds the panels, out of sight.</summary>
    public void Construct()
    {
        View = Layout.Get("level-screen").Build(Transform);
        if (!MainGame.LevelType.HasStar())
            ShortenTop();
        (_top, _bottom) = (new SlidingPanel(View["top panel"], TopOffset), new SlidingPanel(View["bottom panel"], BottomOffset));
    }

    /// <summary>Only levels of the map have a road to the stars on it.</summary>
    private void ShortenTop()
    {
        UIRect panel = View["top panel"].Rect;
        var up = new Vector2(0, ScoreRoadHeight / 2);
        panel.Height -= ScoreRoadHeight;
        panel.AnchoredPosition += up;
        foreach (Transform element in panel.Transform.Children)
            element.Rect!.AnchoredPosition -= up;
    }

    /// <summary>Both panels slide in, from below and from above.</summary>
    public void Show(Callback callback)
    {
        ShowBottom(null);
        ShowTop(callback);
    }

    public void Hide(float time, Callback callback)
    {
        HideBottom(time, null);
        _top.Slide(false, time, callback);
    }

    public void ShowBottom(Callback? callback) => _bottom.Slide(true, Time, () =>
    {
        Jump(_onBottom);
        callback?.Invoke();
    });

    public void HideBottom(float time, Callback? callback)
    {
        PanelHelper.ClosePopup<ISettingInGame>();
        _bottom.Slide(false, time, callback);
    }

    /// <summary>Lets time stand still for all that lies on the panels. They themselves can move.</summary>
    public void SetStill(bool isStill)
    {
        foreach (string panel in (ReadOnlySpan<string>)["top panel", "bottom panel"])
            foreach (Transform element in View[panel].Transform.Children)
                element.Object.SetStill(isStill);
    }

    /// <summary>The settings wait outside until a lesson is over.</summary>
    public void HideSettingsButton() => View["settings button"].Rect.AnchoredPosition += new Vector2(SettingsOffset, 0);

    /// <summary>Brings them back.</summary>
    public void ShowSettingsButton()
    {
        StageObject button = View["settings button"];
        float outside = button.Rect.AnchoredPosition.X;
        button.PlayAction(AnchoredMove1D.CreateMoveX(button, LerpFloatController.Create(outside, outside - SettingsOffset, SettingsTime, Easers.BackOut)));
    }

    private void ShowTop(Callback? callback) => _top.Slide(true, Time, () =>
    {
        Jump(_onTop);
        callback?.Invoke();
    });

    private void Jump(string[] elements)
    {
        for (int i = 0; i < elements.Length; i++)
        {
            StageObject element = View[elements[i]];
            element.PlayAction(Sequence.Create(
                Delay.Create(i * JumpStep),
                Scale.Create(element, 1, JumpScale, JumpTime, Easers.SineOut),
                Scale.Create(element, JumpScale, 1, JumpTime, Easers.SineInOut)));
        }
    }
}
