namespace Tesmer;

// A tap shortens what the player has seen often enough.
public sealed partial class MainGame : ITapListener
{
    private readonly TapController _taps = new();
    private ComboBanner? _comboBanner;
    private BonusScores? _bonusScores;

    public void AddTapListener(ITapListener listener, TapPriority priority) => _taps.AddListener(listener, priority);

    public void RemoveTapListener(ITapListener listener) => _taps.RemoveListener(listener);

    public bool OnTapped() => _comboBanner?.Skip() == true || _bonusScores?.Skip() == true;

    private void EnableTaps()
    {
        _taps.Enabled = GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.LevelEnableTapToSkip;
        AddTapListener(this, TapPriority.MainGame);
        AddTapListener(_board, TapPriority.Board);
    }
}
