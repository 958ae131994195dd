namespace Tesmer;

/// <summary>
/// The player waits for an outside service, below the sign that says so. While the service itself is on the screen there is no sign, and
/// everybody takes their time; it is its silence that ends some time.
/// </summary>
/// <param name="isOnScreen">Whether the service shows something of its own now.</param>
/// <param name="patience">Seconds of silence after which nobody waits any more.</param>
internal sealed class ServiceWait(Func<bool> isOnScreen, float patience, bool useIcon)
{
    private bool _isOver;
    private bool _hasSign;

    /// <param name="onSilence">Called when the service has said nothing for too long.</param>
    public void Begin(Callback onSilence) => Manager.Instance.StartRoutine(Watch(onSilence));

    /// <summary>The answer has come.</summary>
    /// <returns>Whether anybody was still waiting for it.</returns>
    public bool End()
    {
        if (_isOver)
            return false;
        _isOver = true;
        ShowSign(false);
        return true;
    }

    private IEnumerator<Wait?> Watch(Callback onSilence)
    {
        float silence = 0;
        while (!_isOver && silence < patience)
        {
            ShowSign(!isOnScreen());
            if (_hasSign)
                silence += Stage.Time.UnscaledDelta;
            yield return null;
        }
        if (End())
            onSilence();
    }

    private void ShowSign(bool isShown)
    {
        if (_hasSign == isShown)
            return;
        _hasSign = isShown;
        if (isShown)
            PanelHelper.StartWaiting(useIcon);
        else
            PanelHelper.StopWaiting();
    }
}
