using Brenvik;

namespace Tesmer;

// A tap shortens what the player has seen often enough.
public sealed partial class MainGame : ITapListener
{
    private readonly TapController _taps = new();
    private ComboBanner? _comboBanner;
    private BonusScoreController? _bonusPoliceCars;
    private BonusScores? _bonusScores;

    public void AddTapListener(ITapListener listener, TapPriority priority) => _taps.AddListener(listener, priority);

    public void RemoveTapListener(ITapListener listener) => _taps.RemoveListener(listener);

    public bool OnTapped() =>
        HurryStartPopup() || _comboBanner?.Skip() == true || _entrance.Hurry() || _bonusScores?.Skip() == true || _bonusPoliceCars?.Skip() == true;

    private bool HurryStartPopup()
    {
        _startPopup?.Object.Get<DelayClosePopup>()?.StopDelay();
        return _startPopup != null;
    }

    private void EnableTaps()
    {
        _taps.Enabled = GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.LevelEnableTapToSkip;
        AddTapListener(this, TapPriority.MainGame);
        AddTapListener(Board, TapPriority.Board);
    }
}
