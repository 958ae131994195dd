using Brenvik;

namespace Tesmer;

// A tap shortens what the player has seen often enough.
public sealed partial class MainGame : ITapListener
{
    /// <summary>Each tap lets the card with the goal go so much faster, up to a limit.</summary>
    private const float HurryStep = 1.5f, MostHurry = 2;

    /// <summary>Who taps the opening away may tap once too often: so soon after the last tap it is still meant for the opening.</summary>
    private const float Impatience = 0.4f;

    private readonly TapController _taps = new();
    private float _sinceOpening = Impatience;
    private ComboBanner? _comboBanner;
    private BonusScoreController? _bonusPoliceCars;
    private BonusScores? _bonusScores;

    public void AddTapListener(ITapListener listener, TapPriority priority) => _taps.AddListener(listener, priority);

    public void RemoveTapListener(ITapListener listener) => _taps.RemoveListener(listener);

    public bool OnTapped() =>
        HurryStartPopup() || _comboBanner?.Skip() == true || _entrance.Hurry() || _bonusScores?.Skip() == true || _bonusPoliceCars?.Skip() == true;

    private bool HurryStartPopup()
    {
        if (_startPopup is not { Object: var popup })
            return false;
        PopupSpring spring = popup.Get<PopupSpring>()!;
        spring.Pace = MathF.Min(spring.Pace * HurryStep, MostHurry);
        popup.Get<DelayClosePopup>()!.StopDelay();
        return true;
    }

    /// <summary>Once a frame: notes taps before the first move.</summary>
    private void NoteImpatience()
    {
        _sinceOpening += Stage.Time.Delta;
        if (!_isDeployedCar && Board is { Interactable: false } && !PlayingTutorial && Stage.Input.Touches is [{ Phase: TouchPhase.Began }, ..])
            _sinceOpening = 0;
    }

    private void EnableTaps()
    {
        _taps.Enabled = GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.LevelEnableTapToSkip;
        AddTapListener(this, TapPriority.MainGame);
        AddTapListener(Board, TapPriority.Board);
    }
}
