using Tesmer.Actions;

namespace Tesmer;

/// <summary>One of the people of the town, on a canvas. They breathe, blink, feel and talk; their object stands at their waist.</summary>
public sealed class SetCharacterSkeleton : Component
{
    private const float DuckTime = 0.06f;
    private const float RiseTime = 0.09f;
    private const float MouthTime = 0.09f;

    /// <summary>The picture on which the people were drawn, from hat to waist.</summary>
    private const float PictureHeight = 900;

    /// <summary>Free around a picture, for those who jump and wave.</summary>
    private const float RoomToMove = 400;

    private static readonly Lazy<PuppetTable> _people = new(static () => PuppetTable.Load("characters"));

    /// <summary>A talking mouth takes these forms in turn, the last one being that of the mood.</summary>
    private static readonly string[] _mouths = ["MouthA", "MouthO", "Mouth"];

    private readonly StageObject?[] _mouthJoints = new StageObject?[_mouths.Length];
    private CharacterAnimation _mood = CharacterAnimation.Non;
    private StageObject? _person;
    private Color _color = Color.White;
    private bool _talking;
    private float _talkTime;

    public CharacterType Character { get; private set; } = CharacterType.Non;

    /// <summary>Moves the mouth, for as long as there is something to say.</summary>
    public bool Talking
    {
        get => _talking;
        set
        {
            (_talking, _talkTime) = (value, 0);
            ShowMouth(_mouths.Length - 1);
        }
    }

    /// <summary>Puts somebody in the place of a still picture, as large as that shows them, and cut off at the waist as there.</summary>
    public static SetCharacterSkeleton Replace(Image picture, CharacterType character, CharacterAnimation status)
    {
        picture.Enabled = false;
        var window = new StageObject("above the waist", picture.Transform).Add<ClipRect>();
        window.Rect.Stretch(-RoomToMove, 0, -RoomToMove, -RoomToMove);
        var person = new StageObject(character.ToString(), window.Transform).Add<SetCharacterSkeleton>();
        person.Rect.Anchor(new Vector2(0.5f, 0));
        person.Transform.SetScale(picture.Rect.Height / PictureHeight);
        person.SetCharacterStatus(character, status);
        return person;
    }

    public void SetCharacterStatus(CharacterType character, CharacterAnimation status)
    {
        (Character, _mood) = (character, status);
        Build();
    }

    /// <summary>Changes the mood with a little duck.</summary>
    /// <param name="callback">Called when the new pose is reached.</param>
    public void SetCharacterStatus(CharacterAnimation status, Callback? callback = null)
    {
        if (status == _mood)
        {
            callback?.Invoke();
            return;
        }
        _mood = status;
        StageObject person = _person!;
        person.PlayAction(Sequence.Create(
            Scale1D.CreateScaleY(person, LerpFloatController.Create(1, 0.96f, DuckTime)),
            () =>
            {
                Build();
                _person!.PlayAction(Sequence.Create(
                    Scale1D.CreateScaleY(_person!, LerpFloatController.Create(0.96f, 1.03f, RiseTime)),
                    Scale1D.CreateScaleY(_person!, LerpFloatController.Create(1.03f, 1, RiseTime)),
                    callback));
            }));
    }

    /// <summary>Grey for who only listens.</summary>
    public void SetColor(Color color)
    {
        _color = color;
        _person?.Get<Puppet>()!.Color = color;
    }

    protected override void OnFrame()
    {
        if (!_talking)
            return;
        _talkTime += Stage.Time.Delta;
        ShowMouth((int)(_talkTime / MouthTime) % _mouths.Length);
    }

    private void Build()
    {
        _person?.SetActive(false);
        _person?.Destroy();
        _person = new StageObject("person", Transform);
        _people.Value.Build(_person, Character.ToFigure(), _mood.ToString().ToLowerInvariant()).Color = _color;
        var animator = _person.Add<Animator>(animator => animator.Clips = MotionFile.Load("motion/clips/character.curves").Clips);
        // Some have a way of their own.
        if (!animator.Play(Character.ToPicture(_mood)))
            animator.Play(_mood.ToString());
        for (int i = 0; i < _mouths.Length; i++)
            _mouthJoints[i] = _person.Transform.Find($"Body/Head/{_mouths[i]}")?.Object;
    }

    private void ShowMouth(int shown)
    {
        for (int i = 0; i < _mouthJoints.Length; i++)
            _mouthJoints[i]?.SetActive(i == shown);
    }
}
