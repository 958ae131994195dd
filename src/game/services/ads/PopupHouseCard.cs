namespace Tesmer;

/// <inheritdoc cref="IHouseCard"/>
public sealed class PopupHouseCard : BasePopupHasButton, IHouseCard
{
    private const float Duration = 5;
    private const float ButtonTime = 0.3f;

    private Callback<bool>? _onEnd;
    private bool _isSeen;
    private float _barWidth;
    private float _carStart;
    private Tween _progress;

    protected override string ButtonElement => "claim button";

    public void OnShow(Callback<bool> onEnd)
    {
        (_onEnd, _isSeen) = (onEnd, false);
        (Sprite picture, TextID sentence) = LoadingTips.GetCard(GamePrefs.MaxLevel);
        View.Image("picture").Sprite = picture;
        View.SetText("tip", TextHelper.ReplaceMaterial(TextManager.GetText(sentence)));
        SetTitle(TextID.Text_Wait_A_Moment);
        MainButton.Object.SetActive(false);
        View["bar"].SetActive(true);
        Draw(0);
        OpenPopup(End);
    }

    public override void OnOpenComplete()
    {
        _progress.Kill();
        _progress = Tween.Value(this, 0, 1, Duration, Draw).Unscaled().OnComplete(ShowButton);
    }

    public override void OnClosePopup(bool viaButton) => _progress.Kill();

    protected override void OnCreate()
    {
        base.OnCreate();
        UIRect fill = View["fill"].Rect;
        _barWidth = fill.Width;
        _carStart = fill.AnchoredPosition.X - _barWidth / 2;
    }

    protected override void OnClickButton() => HideWith(End);

    private void Draw(float part)
    {
        View.Image("fill").Fill = part;
        View["car"].Rect.SetAnchoredPositionX(_carStart + _barWidth * part);
    }

    private void ShowButton()
    {
        _isSeen = true;
        Stage.Sound.Play("CollectTarget");
        SetTitle(TextID.Text_Congratulation);
        View["bar"].SetActive(false);
        MainButton.Object.SetActive(true);
        MainButton.Transform.SetScale(0);
        Tween.Scale(MainButton.Transform, 1, ButtonTime).Ease(EaseType.BackOut).Unscaled();
    }

    /// <summary>Who has seen it all has earned the reward, however they leave.</summary>
    private void End()
    {
        Callback<bool>? onEnd = _onEnd;
        _onEnd = null;
        onEnd?.Invoke(_isSeen);
    }
}
