/*
 * Turns the wheel for a free or a paid try and teaches the player how to use it. Try settles the
 * prize first, by moving a stored counter through one of two prize tables, and only then lets
 * LuckyWheel spin to it; Celebrate and Reset show and clear the effects around it. The popup also
 * changes the music, and keeps the earlier clip until it really closes. Introduce runs apart from
 * the popup, as a routine on PoolManager.
 */
using Brenvik;
using QuillmoorServer.Shared.Enum;

namespace Tesmer;

/// <summary>The lucky wheel. Its prizes come in the order of their tables, one for free turns and one for paid ones; the wheel only shows them.</summary>
public sealed class PopupLuckyWheel : BaseLuckyPopup, ILuckyWheel
{
    private const float CelebrationTime = 1.5f;
    private const float HopHeight = 6;
    private const float HopTime = 0.35f;
    private const float BeforeLesson = 0.2f;

    private LuckyWheel _wheel = null!;
    private SoundClip? _menuMusic;
    /// <summary>
    /// True from the first opening until the real close, so that reopening after a prize does not
    /// store the wheel's own music as the menu's.
    /// </summary>
    private bool _hasOwnMusic;

    protected override string PaidButton => "spin button";

    protected override int Price => Configs.SPIN_COST;

    protected override bool HasFreeTry => GamePrefs.HasFreeSpin;

    protected override DateTime? NextFreeTime => GamePrefs.FreeChestReadyTime;

    protected override string FilmPlace => "";

    protected override string OpenPopupSound => "Spin_Open";

    protected override Vector3 PrizePlace => _wheel.PrizePlace;

    /// <summary>Points at its icon, which has just come, and then at the button that turns it.</summary>
    /// <param name="onClose">Called when the player has gone.</param>
    public static void Introduce(Callback onClose) => PoolManager.Instance.StartRoutine(Teach(onClose));

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        _wheel.ShowFaces();
        if (_hasOwnMusic)
            return;
        (_hasOwnMusic, _menuMusic) = (true, Stage.Sound.Music.Coming);
        Stage.Sound.Music.ChangeTo(Stage.Sound.Find("Spin_BGM"));
    }

    /// <summary>While a prize is shown the wheel only hides.</summary>
    public override void OnCloseComplete()
    {
        if (Behaviour.IsOpened || !_hasOwnMusic)
            return;
        _hasOwnMusic = false;
        Stage.Sound.Music.ChangeTo(_menuMusic);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _wheel = View["wheel"].Add<LuckyWheel>(wheel => wheel.View = View);
    }

    /// <summary>
    /// Free and paid tables are checked apart. One filled slot is enough; without any, Try would
    /// have no first item to read.
    /// </summary>
    protected override bool CanTry(bool isFree) => GetSlots(isFree).Any(static prize => prize.Count > 0);

    protected override void ReportFilm()
    {
        AnalyticsServiceEvents.LogEvent(string.Format(Configs.LOG_EVENT_ADSSDK_REWARD_ADS, "Lucky_Wheel"));
        if (RemoteConfig.ProtobufLogEventEnabled)
            EventAnalyticsManager.LogEventAds(AdsTypeProto.RewardsSpin);
    }

    protected override IEnumerator<Wait?> Try(bool isFree, List<ItemData> prize)
    {
        prize.AddRange(Draw(isFree));
        // A slot with several items is reported as one jackpot, a single item as itself with its
        // sign dropped.
        ItemData won = prize.Count > 1 ? new ItemData(ItemType.Jackpot, 1) : prize[0];
        AnalyticsManager.LogPickLuckyCard(won.ItemType, Math.Abs(won.Number), isFree);
        BaseGiftBox.Take(prize);
        yield return Wait.For(_wheel.StartRoutine(_wheel.Spin(prize)));
    }

    protected override IEnumerator<Wait?> Celebrate()
    {
        Stage.Sound.Play("Spin_CollectReward");
        View["win rays"].SetActive(true);
        Vector3 place = View["truck"].Transform.LocalPosition;
        // The goal is the truck's own place, so it hops and lands where it stood.
        Tween.Jump(View["truck"].Transform, new Vector2(place.X, place.Y), HopHeight, 2, HopTime).Unscaled();
        yield return Wait.Seconds(CelebrationTime);
    }

    protected override void Reset()
    {
        View["win rays"].SetActive(false);
        _wheel.Reset();
    }

    private static IEnumerator<Wait?> Teach(Callback onClose)
    {
        yield return Wait.Seconds(BeforeLesson);
        yield return PopupSteps.ForPopup(done => PanelHelper.ShowTutorial(
            TutorialStepID.ButtonDailySpin, TextID.Tutorial_Jackpot, done, isLeft: false, (int)CharacterAnimation.Happy));
        // If the wheel is not open by now, the lesson ends at once. Otherwise onClose waits until
        // it is closed, and the button is pointed at just when there is a free spin.
        if (PanelHelper.GetInstance<ILuckyWheel>() is PopupLuckyWheel { Behaviour.IsOpened: true } popup)
        {
            if (GamePrefs.HasFreeSpin)
                popup.PointAtButton();
            yield return Wait.Until(() => !popup.Behaviour.IsOpened);
        }
        onClose();
    }

    private static IReadOnlyList<ItemData>[] GetSlots(bool isFree) => isFree ? ReferenceStorage.GetWheelFreeSlots() : ReferenceStorage.GetWheelPaidSlots();

    private static IReadOnlyList<ItemData> Draw(bool isFree)
    {
        IReadOnlyList<ItemData>[] slots = GetSlots(isFree);
        int turn = LuckyWheel.FindTurn(slots, isFree ? GamePrefs.LuckyCardFreePickCount : GamePrefs.LuckyCardPaidPickCount);
        if (isFree)
        {
            GamePrefs.SetNextFreeSpin();
            // Stores the turn after the one found, not the old count plus one: if FindTurn answers
            // 10 for a count of 8, the next search starts from 11.
            GamePrefs.LuckyCardFreePickCount = turn + 1;
        }
        else
        {
            GamePrefs.LuckyCardPaidPickCount = turn + 1;
        }
        // The turn may run past the table, which then repeats: with 8 slots, turn 10 gives slot 2.
        return slots[turn % slots.Length];
    }
}
