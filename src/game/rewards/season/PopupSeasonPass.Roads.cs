using Brenvik;

namespace Tesmer;

// What happens on the ladder: milestones open, gifts are collected, passes are bought, and the season ends. The popup hides on most of
// these roads: they run on the popups' manager, which stays.
public sealed partial class PopupSeasonPass
{
    private const float BarTime = 0.5f, LockTime = 0.2f, LaneTime = 0.5f;

    /// <summary>Each further milestone opens faster than the one before it, up to this pace.</summary>
    private const float Hurry = 1.25f, MostHurry = 3;

    /// <summary>Also after a reward, which may have brought points.</summary>
    public override void OnOpenComplete()
    {
        if (SeasonPass.HasFarewell)
            Begin(EndSeason());
        else if (GamePrefs.SeasonStarted)
            StartRoutine(OpenMilestones());
        else if (SpecialEventManager.DuringSeasonPass)
            // The first look is for looking: nothing moves yet.
            GamePrefs.SeasonStarted = true;
    }

    /// <summary>It ends before the player's eyes: they get the rest at once, as whoever comes later.</summary>
    private void OnSeasonOver()
    {
        View["countdown plate"].SetActive(false);
        // What still opens looks by itself when it stands.
        if (IsOpen && !Stage.Pointers.Locked)
            OnOpenComplete();
    }

    /// <summary>A pass that nobody waited for any more is open before the player's eyes.</summary>
    private void OnBoughtLate(TypeIAP product)
    {
        if (SeasonTrack.Find(product) != null)
            ShowLadder();
    }

    private static void Begin(IEnumerator<Wait?> road) => PoolManager.Instance.StartRoutine(road);

    private IEnumerator<Wait?> OpenMilestones()
    {
        float pace = 1;
        while (SeasonTrack.OpenCount < Configs.GetSeasonMaxStage(GamePrefs.SeasonPoints))
        {
            Spectacle.Begin(this);
            int opened = SeasonTrack.OpenCount;
            GamePrefs.SeasonCurrentMilestone = opened + 1;
            SeasonPassRow last = _shownRows[opened - 1];
            yield return For(done => Tween.ScaleX(last.Bar, 0, BarTime / pace).Ease(EaseType.SineIn).Unscaled().OnComplete(done.Invoke));
            yield return For(done => Tween.Scale(last.Lock, 0, LockTime / pace).Ease(EaseType.BackIn).Unscaled().OnComplete(done.Invoke));

            Stage.Sound.Play("CollectTarget");
            ShowLadder();
            ShowProgress();
            _ladder.View.GlideTo(new Vector2(0, _ladder.PositionOf(opened)), GlideTime);
            SeasonPassRow next = _shownRows[opened];
            next.Bar.LocalScale = new Vector3(0, 1, 1);
            next.Lock.SetScale(0);
            next.PopButtons();
            Tween.Value(this, 0, 1, LaneTime / pace, next.ShowLane).Ease(EaseType.SineInOut).Unscaled();
            yield return For(done => Tween.Scale(next.Lock, 1, LockTime / pace).Ease(EaseType.BackOut).Unscaled().OnComplete(done.Invoke));
            yield return For(done => Tween.ScaleX(next.Bar, 1, BarTime / pace).Ease(EaseType.BackOut).Unscaled().OnComplete(done.Invoke));
            pace = MathF.Min(pace * Hurry, MostHurry);
        }
        Spectacle.End(this);
    }

    private void OnSelect(SeasonTrack track, int milestone, Transform gift)
    {
        if (track.CanClaim(milestone))
            Collect(track.Claim(milestone), gift);
        else if (milestone >= SeasonTrack.OpenCount)
            PanelHelper.OnShowNoticeFormat(TextID.Text_message_lock_milestone_season_pass, milestone);
        else if (!track.IsBought())
            PanelHelper.OnShowNoticeFormat(TextID.Text_message_active_seasonPass, TextManager.GetText(track.Name));
    }

    private void OnClickTrack(SeasonTrack track, Transform button)
    {
        if (track.IsBought())
            Collect(track.ClaimAll(), button);
        else
            Begin(Buy(track));
    }

    /// <summary>The pass stays open: there may be more to collect. Points among the gifts may open milestones.</summary>
    private void Collect(List<ItemData> gifts, Transform place)
    {
        PanelHelper.ShowReward(gifts, place.Position, () => StartRoutine(OpenMilestones()), SeasonPass.GiftBox);
        ShowLadder();
        ShowProgress(View.Image("progress fill").Fill);
    }

    private IEnumerator<Wait?> Buy(SeasonTrack track)
    {
        yield return For(PlayCloseAnimationCallback);
        yield return For(done => PanelHelper.ShowBuyTicketSeason([.. track.Gifts[0]], track.Product, done, done));
        yield return For(PlayOpenAnimationCallback);
        // What it has opened begins at the top.
        if (track.IsBought())
            _ladder.View.GlideTo(new Vector2(0, _ladder.PositionOf(0)), GlideTime);
    }

    private IEnumerator<Wait?> ShowInfo()
    {
        yield return For(PlayCloseAnimationCallback);
        yield return For(PanelHelper.OpenPopup<ISeasonPassInfo>);
        PlayOpenAnimationCallback();
    }

    /// <summary>Says thanks and hands out everything that was won, a track after the other.</summary>
    private IEnumerator<Wait?> EndSeason()
    {
        yield return For(static done =>
            PanelHelper.ShowPopupConfirm(SpecialEventManager.EventTitle, TextID.Text_thank_play_event, done, done)?.DisableButtonClose());
        List<SeasonTrack> tracks = [.. SeasonTrack.All.Where(static track => track.HasGifts)];
        if (tracks.Count > 0)
            yield return For(PlayCloseAnimationCallback);
        foreach (SeasonTrack track in tracks)
        {
            List<ItemData> gifts = track.ClaimAll();
            yield return For(done => PanelHelper.OpenChest(gifts, SeasonPass.Chest, done));
        }
        GamePrefs.ClaimedSeasonLastRewards = true;
        PlayOpenAnimationCallback();
    }
}
