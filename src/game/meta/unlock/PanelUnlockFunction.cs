/*
 * Announces a newly opened feature and hands over what comes with it. OnShowUnlock fills the view,
 * grants the gifts and opens the popup; OnOpenPopup then starts Present, which brings in the
 * character, the content and at last the button or the waiting chest. Closing marks the feature as
 * unlocked, sends the gifts flying from where the picture stood, and broadcasts UnlockFunction, on
 * which the map's icons go on. _unlocked and _gifts carry the state from one step to the next.
 */
using Brenvik;
using Tesmer.SavedGame;

namespace Tesmer;

/// <inheritdoc cref="IPopupUnlock"/>
public sealed partial class PanelUnlockFunction : BasePopupHasButton, IPopupUnlock
{
    private const float DelayCharacter = 0.5f;
    private const float DelayActiveContent = 0.1f;
    private const float DurationScaleContent = 0.15f;

    private const float DurationHidePicture = 0.08f;

    /// <summary>How far beside the screen the character waits.</summary>
    private const float CharacterWay = 600;

    /// <summary>
    /// Set first in OnShowUnlock, since HasChest, Grant and SetUnlocked all read it.
    /// </summary>
    private UnlockFunctionData _unlocked;
    private IReadOnlyList<ItemData> _gifts = [];
    private Vector3 _iconPosition;
    private TranslateMotionObject _character = null!;

    public void OnShowUnlock(UnlockFunctionData unlockData, Callback? onClose)
    {
        _unlocked = unlockData;
        // Only the texts of AddMoves are given a number to fill in; the others get an empty list.
        object?[] values = unlockData.UnlockFunctionType == UnlockFunctionType.AddMoves ? [Configs.MovesPerItemAddmoves] : [];
        SetTitle(TextID.Text_Congratulation);
        View.SetText("kind", unlockData.TextTitleID);
        View.SetText("name", unlockData.TextFunctionNameID, values);
        View["description board"].SetActive(unlockData.TextDescriptionID != TextID.Blank_Text);
        View.SetText("description", unlockData.TextDescriptionID, values);
        View.Image("picture").Sprite = UIFactory.GetUnlockIcon(unlockData.UnlockFunctionType);
        View.Image("badge").Sprite = UIFactory.GetSpriteUnlockTop(isUnlock: unlockData.NumerReward <= 0 && !HasChest);
        SetChest();
        View["amount"].SetActive(unlockData.NumerReward > 0 && unlockData.UnlockFunctionType != UnlockFunctionType.AddMoves);
        View.SetText("amount", PanelHelper.FormatNumberReward(unlockData.NumerReward));
        // Granted before the popup opens, so the gifts don't depend on how or whether it is
        // closed.
        Grant();
        OpenPopup(onClose);
    }

    public override void OnOpenPopup()
    {
        View["content"].Transform.SetScale(0);
        // Closing shrinks the picture to 0, so it has to be restored for the next announcement.
        View["picture"].Transform.SetScale(1);
        MainButton.Object.SetActive(false);
        _character.ResetPosition();
        StartRoutine(Present());
    }

    /// <summary>
    /// Taken only when the opening is over and the picture stands still; the flights start here
    /// after the popup has gone.
    /// </summary>
    public override void OnOpenComplete() => _iconPosition = View["picture"].Transform.Position;

    /// <summary>The picture doesn't fall with everything else: it leaves from where it stood.</summary>
    public override void OnClosePopup(bool viaButton)
    {
        // Present ends it as its last step, but the popup may close before that is reached.
        Spectacle.End(this);
        _character.MoveOut();
        Tween.Scale(View["picture"].Transform, 0, DurationHidePicture).Unscaled();
    }

    /// <summary>From now on the player has it, whatever becomes of its way to its place.</summary>
    public override void OnCloseComplete()
    {
        // For a feature without gifts this is where it is first marked; with gifts Grant has done
        // so already.
        SetUnlocked();
        IReadOnlyList<ItemData> gifts = _gifts;
        // Emptied before the flights are sent, so the same gifts aren't sent a second time.
        _gifts = [];
        RewardFlights.Send(gifts.Select(gift => (gift, _iconPosition)), () =>
            Messenger.Broadcast(EventID.UnlockFunction, _unlocked.UnlockFunctionType, _iconPosition));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        BackButton = MainButton;
        _character = TranslateMotionObject.Create(View["character"], new Vector2(CharacterWay, 0));
        SetCharacterSkeleton.Replace(View.Image("character"), CharacterType.policer, CharacterAnimation.Win);
        CreateChest();
    }

    protected override void OnClickButton() => ClosePopup(playAnimation: true);

    /// <summary>A gift to begin with is the player's at once: it is announced only this once.</summary>
    private void Grant()
    {
        ItemType type = _unlocked.UnlockFunctionType.ToItemType();
        // A chest goes before the reward in the table. Otherwise a reward of 3 gives one gift of
        // 3, and a reward of 0, or a feature that stands for no item, gives none.
        _gifts = HasChest ? _firstCoins : _unlocked.NumerReward > 0 && type != ItemType.Non ? [new ItemData(type, _unlocked.NumerReward)] : [];
        if (_gifts.Count == 0)
            return;
        SetUnlocked();
        foreach (ItemData gift in _gifts)
        {
            AnalyticsManager.LogGetItem(gift.ItemType, gift.Number, GetFromType.Unlock);
            PanelReward.ClaimReward(gift);
        }
        RewardFlights.Await(_gifts);
    }

    /// <summary>At once on the disk, too: nobody is told twice.</summary>
    private void SetUnlocked()
    {
        GamePrefs.OpenFunction(_unlocked.UnlockFunctionType);
        GameDataManager.SaveSoon();
    }

    private IEnumerator<Wait?> Present()
    {
        Spectacle.Begin(this);
        yield return Wait.Seconds(DelayCharacter);
        yield return For(_character.MoveIn);
        yield return Wait.Seconds(DelayActiveContent);
        Transform content = View["content"].Transform;
        yield return For(done => Tween.Scale(content, 1, DurationScaleContent).Ease(EaseType.BackOut).OnComplete(done.Invoke));
        Tween.PunchScale(View["name board"].Transform, new Vector3(0.2f, 0.2f, 0), 1, 5);
        // Whoever shall find it great has to see it first.
        if (HasChest)
            _chest.OnPlay(AnimationState.wait);
        else
            ShowButton();
        // This comes before the chest is opened, as the player has to tap it to get any further.
        Spectacle.End(this);
    }

    private void ShowButton()
    {
        MainButton.Object.SetActive(true);
        MainButton.Transform.SetScale(0);
        Tween.Scale(MainButton.Transform, 1, DurationScaleContent).Ease(EaseType.BackOut);
    }
}
