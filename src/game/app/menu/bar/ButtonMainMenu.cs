using Brenvik;

namespace Tesmer;

/// <summary>A tab of the main menu. That of the page on show is wider, and its icon has jumped up.</summary>
public sealed class ButtonMainMenu : Component
{
    private const float WidenTime = 0.15f;
    private const float PunchTime = 0.8f;
    private const float PunchSize = 0.1f;
    private const int PunchSwings = 8;

    private MenuTabLook _look;
    private UIRect _icon = null!;

    public MainPanelID MainPanelID { get; set; }

    public LayoutView View { get; set; } = null!;

    /// <summary>The name of its element.</summary>
    public string Element { get; set; } = "";

    /// <summary>Its present width changes: its neighbours have to make room.</summary>
    public Callback? OnWidth { get; set; }

    public bool IsSelect { get; private set; }

    /// <summary>Its page has come or gone.</summary>
    public void OnValueChange(bool isOn, MenuTabLook look, bool animate = true)
    {
        if (isOn == IsSelect && _look == look)
            return;
        (IsSelect, _look) = (isOn, look);
        Object.Get<Image>()!.Sprite = Stage.Pictures.Get(look.Picture);
        Tween.Kill(Object);
        Tween.Kill(_icon.Transform);
        _icon.Transform.LocalScale = Vector3.One;
        if (animate)
            Tween.Value(this, Rect.Width, look.Size.X, WidenTime, Widen).Ease(EaseType.SineOut).Unscaled();
        else
            Widen(look.Size.X);
        (Rect.Height, Rect.AnchoredPosition) = (look.Size.Y, Rect.AnchoredPosition with { Y = look.Height });
        (_icon.Size, _icon.AnchoredPosition) = (look.IconSize, new Vector2(0, look.IconHeight));
        if (isOn && animate)
            Tween.PunchScale(_icon.Transform, new Vector3(PunchSize, PunchSize, 0), PunchTime, PunchSwings);
        if (isOn)
            Object.Get<IButtonMainMenu>()?.ChangeToSelect();
        else
            Object.Get<IButtonMainMenu>()?.ChangeToNormal();
    }

    protected override void OnCreate()
    {
        _icon = View[Element + " icon"].Rect;
        CommonButton button = View.Button(Element, () => PanelHelper.OpenMainPanel(MainPanelID));
        button.Swell = 1;
    }

    private void Widen(float width)
    {
        Rect.Width = width;
        OnWidth?.Invoke();
    }
}
