namespace Tesmer;

/// <summary>One of the two places beside each other where people stand when they talk. Who speaks is seen larger and brighter.</summary>
internal sealed class DialogueSide
{
    private const float EnterTime = 0.15f;
    private const float AppearTime = 0.08f;
    private const float FocusTime = 0.15f;

    /// <summary>How far outside somebody begins to come in.</summary>
    private const float Outside = 500;

    private const float Size = 0.8f;
    private const float FocusGrowth = 0.1f;

    /// <summary>How bright a listener is.</summary>
    private const float ListenerLight = 200 / 255f;

    private readonly UIRect _place;
    private readonly SetCharacterSkeleton _person;
    private readonly CanvasGroup _presence;
    private readonly float _home;
    private readonly float _outside;
    private float _focus;
    private Tween _focusing;

    /// <param name="direction">-1 on the left, 1 on the right.</param>
    public DialogueSide(StageObject place, int direction)
    {
        (_place, _person, _presence) = (place.Rect, place.GetInChildren<SetCharacterSkeleton>()!, place.GetOrAdd<CanvasGroup>());
        _person.Transform.Parent!.Object.Get<ClipRect>()!.CrossesWindow = true;
        _home = _place.AnchoredPosition.X;
        _outside = _home + Outside * direction;
        Clear();
    }

    /// <summary>Who stands here, if anybody does.</summary>
    public CharacterType Character { get; private set; }

    public bool Talking { set => _person.Talking = value; }

    /// <summary>Brings somebody in, or only changes the mood of who stands here already.</summary>
    /// <param name="onArrived">Called when they are here.</param>
    public void Enter(CharacterType character, CharacterAnimation mood, Callback onArrived)
    {
        if (Character == character)
        {
            _person.SetCharacterStatus(mood);
            onArrived();
            return;
        }
        Character = character;
        _place.Transform.Object.SetActive(true);
        _person.SetCharacterStatus(character, mood);
        Stage.Sound.Play("ShowPopup");
        _place.SetAnchoredPositionX(_outside);
        // A wide window shows also where they begin.
        _presence.Alpha = 0;
        Tween.Value(_presence, 0, 1, AppearTime, alpha => _presence.Alpha = alpha).Unscaled();
        Tween.AnchoredX(_place, _home, EnterTime).Ease(EaseType.SineOut).Unscaled().OnComplete(() => onArrived());
    }

    /// <summary>Brings somebody forward to speak, or back to listen.</summary>
    public void SetFocus(bool hasFocus)
    {
        _focusing.Kill();
        _focusing = Tween.Value(_person, _focus, hasFocus ? 1 : 0, FocusTime, ShowFocus).Unscaled();
    }

    public void Clear()
    {
        _focusing.Kill();
        Tween.Kill(_place.Transform);
        Character = CharacterType.Non;
        Talking = false;
        ShowFocus(0);
        _place.Transform.Object.SetActive(false);
    }

    private void ShowFocus(float focus)
    {
        _focus = focus;
        float light = ListenerLight + (1 - ListenerLight) * focus;
        _person.SetColor(new Color(light, light, light));
        _person.Transform.SetScale(Size * (1 + FocusGrowth * focus));
    }
}
