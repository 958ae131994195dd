namespace Tesmer;

/// <inheritdoc cref="IHouseCard"/>
public sealed class PopupHouseCard : BasePopup, IHouseCard
{
    private const float Duration = 5;

    /// <summary>The car has come to the present: a moment of joy before it all goes.</summary>
    private const float JoyTime = 0.3f;

    private Callback<bool>? _onEnd;
    private bool _isSeen;
    private float _barWidth;
    private float _carStart;
    private Tween _progress;

    public void OnShow(Callback<bool> onEnd)
    {
        (_onEnd, _isSeen) = (onEnd, false);
        (Sprite picture, TextID sentence) = LoadingTips.GetCard(GamePrefs.MaxLevel);
        View.Image("picture").Sprite = picture;
        View.SetText("tip", TextHelper.ReplaceMaterial(TextManager.GetText(sentence)));
        Draw(0);
        OpenPopup(End);
    }

    public override void OnOpenComplete()
    {
        _progress.Kill();
        _progress = Tween.Value(this, 0, 1, Duration, Draw).Unscaled().OnComplete(Arrive);
    }

    public override void OnClosePopup(bool viaButton) => _progress.Kill();

    protected override void OnCreate()
    {
        UIRect fill = View["fill"].Rect;
        _barWidth = fill.Width;
        _carStart = fill.AnchoredPosition.X - _barWidth / 2;
    }

    private void Draw(float part)
    {
        View.Image("fill").Fill = part;
        View["car"].Rect.SetAnchoredPositionX(_carStart + _barWidth * part);
    }

    /// <summary>It closes by itself: what it was watched for comes at once.</summary>
    private void Arrive()
    {
        _isSeen = true;
        Stage.Sound.Play("CollectTarget");
        Tween.PunchScale(View["present"].Transform, new Vector3(0.25f, 0.25f, 0), JoyTime, 2);
        _progress = Tween.Sequence(this).AppendDelay(JoyTime).AppendCall(() => HideWith(End)).Unscaled();
    }

    /// <summary>Who has seen it all has earned the reward, however they leave.</summary>
    private void End()
    {
        Callback<bool>? onEnd = _onEnd;
        _onEnd = null;
        onEnd?.Invoke(_isSeen);
    }
}
