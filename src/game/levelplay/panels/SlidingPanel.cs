using Tesmer.Actions;

namespace Tesmer;

/// <summary>A panel at the edge of the screen that slides out of sight and back. It begins out of sight.</summary>
internal sealed class SlidingPanel
{
    private readonly StageObject _panel;
    private readonly float _rest;
    private readonly float _offset;
    private ActionBehaviour? _slide;
    private Callback? _callbacks;
    private bool _isShowing;

    /// <param name="offset">How far above its place it is out of sight, in canvas units.</param>
    public SlidingPanel(StageObject panel, float offset)
    {
        (_panel, _rest, _offset) = (panel, panel.Rect.AnchoredPosition.Y, offset);
        panel.Rect.SetAnchoredPositionY(_rest + offset);
    }

    /// <summary>Slides in or out. Whoever waits for the other way is called now, whoever waits for the same way is called with this one.</summary>
    public void Slide(bool isShown, float time, Callback? callback)
    {
        if (_slide.Exists() && _isShowing != isShown)
        {
            _slide!.Stop();
            _slide = null;
            Finish();
        }
        _callbacks += callback;
        if (_slide.Exists())
            return;
        _isShowing = isShown;
        float end = isShown ? _rest : _rest + _offset;
        _slide = _panel.PlayAction(Sequence.Create(
            AnchoredMove1D.CreateMoveY(_panel, LerpFloatController.Create(_panel.Rect.AnchoredPosition.Y, end, time, Easers.SineOut)),
            () =>
            {
                _slide = null;
                Finish();
            }));
    }

    private void Finish()
    {
        Callback? callbacks = _callbacks;
        _callbacks = null;
        callbacks?.Invoke();
    }
}
