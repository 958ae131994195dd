namespace Tesmer;

/// <summary>The light of a police car that waits falls on what lies behind it, from the left and the right by turns.</summary>
public sealed class PoliceCarBackground : Component
{
    private const float Delay = 0.1f;

    private StageObject _leftOverlay = null!;
    private StageObject _rightOverlay = null!;
    private bool _isShowLeft = true;
    private float _time;

    public void Construct(StageObject leftOverlay, StageObject rightOverlay)
    {
        (_leftOverlay, _rightOverlay) = (leftOverlay, rightOverlay);
        Show(false, false);
    }

    protected override void OnEnable() => Show(_isShowLeft, !_isShowLeft);

    protected override void OnDisable() => Show(false, false);

    protected override void OnFrame()
    {
        _time += Stage.Time.Delta;
        if (_time < Delay)
            return;
        (_isShowLeft, _time) = (!_isShowLeft, 0);
        Show(_isShowLeft, !_isShowLeft);
    }

    private void Show(bool left, bool right)
    {
        _leftOverlay.SetActive(left);
        _rightOverlay.SetActive(right);
    }
}
