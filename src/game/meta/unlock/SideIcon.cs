using Brenvik;

namespace Tesmer;

/// <summary>The icon of a feature beside the map: it shows itself when its row says so, counts, calls, and opens what it stands for.</summary>
public sealed class SideIcon : Component
{
    /// <summary>How large a picture is between two plates, in parts of its usual size.</summary>
    private const float SizeBetweenPlates = 0.85f;

    private TimeCountdown2 _countdown = null!;
    private IconPackAnimation _idle = null!;
    private Vector2 _pictureSize;
    private float _badgeTop;
    private bool _isAwaited;
    private TextID _badge;

    public SideFeature Feature { get; set; } = null!;

    public LayoutView View { get; set; } = null!;

    /// <summary>Its picture, as it is now.</summary>
    public Sprite? Picture => View.Image("picture").Sprite;

    private bool IsShown => Feature.Exists && (_isAwaited || GamePrefs.IsFunctionUnlocked2(Feature.Function) && Feature.IsOffered());

    /// <summary>Brings it in line with what the player has and can get.</summary>
    public void Refresh()
    {
        Object.SetActive(IsShown);
        if (!Object.ActiveSelf)
            return;
        View.Image("picture").Sprite = Feature.Changing?.Invoke() ?? Stage.Pictures.Get(Feature.Picture);
        _badge = Feature.Badge();
        View["badge"].SetActive(_badge != TextID.Blank_Text);
        if (_badge != TextID.Blank_Text)
            View.SetText("badge text", _badge);
        bool isReady = Feature.IsReady?.Invoke() ?? _badge != TextID.Blank_Text;
        _idle.Enabled = isReady;
        View.Image("picture").Material = isReady || Feature.IsReady == null ? Material.Default : Material.Grey;
        ShowCount();
        MakeRoom();
    }

    /// <summary>Refreshes it if time alone has changed what it stands for: a new day brings new gifts.</summary>
    public void CheckClock()
    {
        if (IsShown != Object.ActiveSelf || Object.ActiveSelf && Feature.Badge() != _badge)
            Refresh();
    }

    /// <summary>Keeps its place free while its picture flies there.</summary>
    public void Await()
    {
        _isAwaited = true;
        Refresh();
        ShowContent(false);
    }

    /// <summary>Its picture has arrived.</summary>
    public void Arrive()
    {
        _isAwaited = false;
        ShowContent(true);
        Tween.PunchScale(Transform, new Vector3(0.2f, 0.2f, 0), 0.5f, 4);
    }

    protected override void OnCreate()
    {
        (_pictureSize, _badgeTop) = (View["picture"].Rect.Size, View["badge"].Rect.AnchoredPosition.Y);
        Object.GetOrAdd<CommonButton>().Clicked += () => Feature.Open();
        if (Feature.Lesson != TutorialStepID.Non)
            Object.Add<MarkingStepTutorial>(step => (step.TutorialStepID, step.FlipHand) = (Feature.Lesson, Feature.IsOnTheRight));
        _idle = Feature.Pulses
            ? View["picture"].Add<StarChestAnimation>(idle => (idle.EffectChest, idle.Enabled) = (View["glow"], false))
            : View["picture"].Add<IconPackAnimation>(static idle => idle.Enabled = false);
        View["glow"].SetActive(false);
        _countdown = Object.Add<TimeCountdown2>(countdown =>
            (countdown.TextCooldown, countdown.OnFinish, countdown.Clock) = (View["time"].GetOrAdd<SetupText>(), OnFinish, Feature.Clock));
    }

    private void OnFinish()
    {
        Feature.OnEnd?.Invoke();
        Refresh();
    }

    private void ShowContent(bool isShown) => Object.GetOrAdd<CanvasGroup>().Alpha = isShown ? 1 : 0;

    /// <summary>A badge stands at the foot, where it hides nothing; above the picture only when time or a number has that place.</summary>
    private void MakeRoom()
    {
        bool hasPlate = View["time plate"].ActiveSelf;
        View["badge"].Rect.SetAnchoredPositionY(hasPlate ? _badgeTop : View["time plate"].Rect.AnchoredPosition.Y);
        View["picture"].Rect.Size = _pictureSize * (hasPlate && View["badge"].ActiveSelf ? SizeBetweenPlates : 1);
    }

    private void ShowCount()
    {
        DateTime? end = Feature.EndTime();
        (int Number, int Goal)? count = Feature.Count();
        View["time plate"].SetActive(end > Feature.Clock() || count != null);
        View["fill"].SetActive(count != null);
        if (count is { } counted)
        {
            View.Image("fill").Fill = Math.Clamp((float)counted.Number / counted.Goal, 0, 1);
            View.SetText("time", $"{counted.Number.ToText()}/{counted.Goal.ToText()}");
        }
        else if (end > Feature.Clock())
        {
            _countdown.Follow(Feature.EndTime);
        }
    }
}
