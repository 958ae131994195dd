using Brenvik;
using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// The people of the town talk, one or two of them beside each other. Letters come one by one and hurry more and more; a click shows
/// the whole sentence, the next one brings the next. Whoever lets them talk is called back once, however the talk ends.
/// </summary>
public sealed partial class DialogueManager : BasePopup, IDialogue
{
    private const float FirstLineDelay = 0.5f;

    private const float NameSlideTime = 0.1f;
    private const float NameGrowTime = 0.15f;

    private const float MoodDelay = 0.15f;
    private const float MoodTime = 0.075f;

    /// <summary>The waits between letters: the first, how much of it each next one is, the shortest.</summary>
    private static readonly DelayLoopData _letterTimes = new(0.03f, 0.9f, 0.001f);

    private DialogueSide _left = null!;
    private DialogueSide _right = null!;
    private UIRect _nameBoard = null!;
    private Label _speech = null!;
    private float _nameOnLeft;
    private List<DialogueLine> _lines = [];
    private int _index;
    private bool _isTyping;
    private CharacterType _speaker = CharacterType.Non;
    private bool _entersLeft = true;

    /// <summary>Under which level and place it is noted that this was heard.</summary>
    private (int Level, LocationDialogue Location) _current;

    private Callback? _callback;
    private bool _hideOnComplete = true;

    protected override bool CanPlaySound => false;

    private DialogueSide SpeakerSide => _left.Character == _speaker ? _left : _right;

    public void ShowDialogue(int level, LocationDialogue location, bool activeShadow, Callback? callback)
    {
        List<int> speakers = Configs.GetAmountCharacterInDialogue(level, location);
        _current = (level, location);
        Begin(
            [.. Configs.GetDialogueData(level, location)!.Sentences.Select(static line => new DialogueLine(
                (CharacterType)line.IdCharacter, (CharacterAnimation)line.IdEmotion, line.IdEmotionExtra,
                Configs.GetSentence(line, TextManager.CurrentLanguage)))],
            // The police officer has her place on the right when she greets somebody.
            isLeft: speakers.Count < 2 || speakers[0] != (int)CharacterType.policer,
            activeShadow, callback);
    }

    public void ShowDialogue(List<string> texts, CharacterType character, int idEmotion, bool activeShadow, Callback? callback)
    {
        // Only the very first welcome has several sentences.
        if (texts.Count > 1)
            _current = (1, LocationDialogue.ingame);
        Begin([.. texts.Select(text => new DialogueLine(character, (CharacterAnimation)idEmotion, -1, text))], isLeft: true, activeShadow, callback);
    }

    /// <summary>Shows the whole sentence at once; when it can be read already, the next one, and after the last it ends.</summary>
    public void ClickNextSentence()
    {
        if (_isTyping)
            _speech.StopAction(isForceEnd: true);
        else if (++_index < _lines.Count)
            Load();
        else
            CompletedDialogue();
    }

    public void ClickSkipDialogue() => CompletedDialogue();

    /// <summary>Lets the current talk be heard again.</summary>
    public void Delete() => Configs.SetDialogueShowed(_current.Level, _current.Location, false);

    public override void OpenPopup(Callback? onClose = null, bool canClose = true)
    {
        // One talk took the place of another: who waits for that hears of its end, too.
        if (Behaviour is { IsOpened: true, OnClose: { } earlier })
            Stage.Post(earlier.Invoke);
        base.OpenPopup(onClose, canClose);
    }

    public override void OnOpenPopup()
    {
        if (_lines.Count > 0)
            Load();
    }

    public override void OnCloseComplete()
    {
        // Who was told of the end may have begun the next talk.
        if (!IsOpen)
            Reset()?.Invoke();
    }

    protected override void OnCreate()
    {
        (_left, _right) = (new DialogueSide(View["left character"], -1), new DialogueSide(View["right character"], 1));
        (_nameBoard, _speech) = (View["name board"].Rect, View.Label("speech"));
        _nameOnLeft = _nameBoard.AnchoredPosition.X;
        View.Button("speech board", ClickNextSentence).Swell = 1;
        EnterButton = View.Button("next button", ClickNextSentence);
        View.Button("skip button", ClickSkipDialogue);
        CommonButton back = new StageObject("back", Transform).Add<CommonButton>();
        back.Clicked += () => Behaviour.CheckClosePopup();
        BackButton = back;
        BuildSteps();
        Reset();
        Configs.SetDialogueShowed(1, LocationDialogue.menu, false);
    }

    private void Begin(List<DialogueLine> lines, bool isLeft, bool activeShadow, Callback? callback)
    {
        if (Reset() is { } earlier)
            Stage.Post(earlier.Invoke);
        _lines = lines;
        _index = 0;
        _entersLeft = isLeft;
        _callback = callback;
        View["shade"].SetActive(activeShadow);
        ShowContent(true);
        ShowButtons(true);
        if (IsOpen)
            Load();
    }

    private void Load()
    {
        DialogueLine line = _lines[_index];
        ShowCharacter(line);
        ShowMood(line.Mood);
        Write(line.Text);
        Journal.Say(NameOf(line.Character), line.Text);
    }

    private void ShowCharacter(DialogueLine line)
    {
        if (line.Character == _speaker)
            return;
        (DialogueSide side, DialogueSide other) = _entersLeft ? (_left, _right) : (_right, _left);
        float nameX = _entersLeft ? _nameOnLeft : -_nameOnLeft;
        (_speaker, _entersLeft) = (line.Character, !_entersLeft);
        // The first words are there before the new name: nobody else may have said them.
        View.Label("name").Text = "";
        side.SetFocus(true);
        other.SetFocus(false);
        other.Talking = false;
        side.Enter(line.Character, line.Emotion, () => ShowName(NameOf(line.Character), nameX));
    }

    private void ShowName(string name, float x)
    {
        if (_nameBoard.Transform.Object.ActiveSelf)
        {
            Tween.AnchoredX(_nameBoard, x, NameSlideTime).Unscaled().OnComplete(() => View.Label("name").Text = name);
            return;
        }
        View.Label("name").Text = name;
        _nameBoard.SetAnchoredPositionX(x);
        _nameBoard.Transform.Object.SetActive(true);
        _nameBoard.Transform.SetScale(0);
        Tween.Scale(_nameBoard.Transform, 1, NameGrowTime).Ease(EaseType.BackOut).Unscaled();
    }

    /// <summary>A bubble beside the speaker tells more of what they feel.</summary>
    private void ShowMood(int mood)
    {
        Transform bubble = View["mood bubble"].Transform;
        Tween.Kill(bubble);
        bubble.Object.SetActive(mood >= 0);
        if (mood < 0)
            return;
        View.Image("mood picture").Sprite = UIFactory.GetEmotionExtra(mood);
        // The bubble points at the speaker, its picture is never mirrored.
        float side = SpeakerSide == _left ? 1 : -1;
        View["mood picture"].Transform.LocalScale = new Vector3(side, 1, 1);
        bubble.LocalScale = Vector3.Zero;
        Tween.Scale(bubble, new Vector3(side, 1, 1), MoodTime).Delay(MoodDelay).Ease(EaseType.BackOut).Unscaled();
    }

    private void Write(string text)
    {
        _speech.StopAction();
        View.SetText("speech", text);
        (_speech.VisibleCount, _isTyping) = (0, text.Length > 0);
        if (!_isTyping)
            return;
        _speech.PlayAction(Sequence.Create(
            Delay.Create(_index == 0 ? FirstLineDelay : 0),
            CallFunc.Create(() => SpeakerSide.Talking = true),
            DelayCallFuncLoop.Create(_letterTimes, _speech.Block.LetterCount, letter => _speech.VisibleCount = letter + 1),
            CallFunc.Create(EndLine)));
    }

    private void EndLine()
    {
        (_isTyping, _speech.VisibleCount) = (false, int.MaxValue);
        SpeakerSide.Talking = false;
    }

    /// <summary>Everything was heard: it is noted, and doesn't come again.</summary>
    private void CompletedDialogue()
    {
        Configs.SetDialogueShowed(_current.Level, _current.Location, true);
        if (_hideOnComplete)
            ClosePopup(playAnimation: true);
        else
            TakeCallback()?.Invoke();
    }

    /// <summary>Sends everybody away.</summary>
    /// <returns>Who still waits for the end of the talk.</returns>
    private Callback? Reset()
    {
        _speech.StopAction();
        _lines = [];
        _isTyping = false;
        _speaker = CharacterType.Non;
        _hideOnComplete = true;
        _left.Clear();
        _right.Clear();
        ShowMood(-1);
        _nameBoard.Transform.Object.SetActive(false);
        View.SetText("speech", "");
        return TakeCallback();
    }

    private Callback? TakeCallback()
    {
        (Callback? callback, _callback) = (_callback, null);
        return callback;
    }

    private static string NameOf(CharacterType character) => Configs.NAME_CHARACTER.Get((int)character, "");
}
