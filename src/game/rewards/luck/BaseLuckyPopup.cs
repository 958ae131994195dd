using Brenvik;

namespace Tesmer;

/// <summary>
/// What the lucky wheel and the lucky cards have in common: a try is free now and then, for a film, every other one costs coins. The prize
/// is the player's before they see it, and comes forward from where it is.
/// </summary>
public abstract class BaseLuckyPopup : BasePopup
{
    /// <summary>How long the buttons take to make room.</summary>
    protected const float ButtonTime = 0.2f;

    private const float LightTime = 0.5f;
    private const float BeforeLesson = 1.5f;

    private static readonly string[] _countdownElements = ["countdown label", "countdown plate"];

    private TimeCountdown2 _countdown = null!;
    private bool _isTrying;

    /// <summary>The element of the button for coins.</summary>
    protected abstract string PaidButton { get; }

    protected abstract int Price { get; }

    protected abstract bool HasFreeTry { get; }

    protected abstract DateTime? NextFreeTime { get; }

    /// <summary>The very first try needs no film, and has to be made.</summary>
    protected virtual bool IsFirstTry => false;

    /// <summary>Whether there is anything to win.</summary>
    protected virtual bool CanTry(bool isFree) => true;

    /// <summary>For whom a film is watched.</summary>
    protected abstract string FilmPlace { get; }

    /// <summary>A film was watched for a free try.</summary>
    protected abstract void ReportFilm();

    public override void OnOpenPopup()
    {
        Reset();
        ShowOffers();
    }

    protected override void OnCreate()
    {
        View["coin counter"].Add<UserCoins>().Construct(View.Label("coins"), View.Image("coin icon"));
        View["title lights"].Add<FlipBook>(lights =>
            (lights.Pictures, lights.PictureTime) = ([Stage.Pictures.Get("meta/lucky-title-frame-1"), Stage.Pictures.Get("meta/lucky-title-frame-2")], LightTime));
        View.SetText("price", Price);
        View.Button("free button", OnClickFree);
        View["free button"].Add<MarkingStepTutorial>(static step => step.TutorialStepID = TutorialStepID.ButtonSpin);
        View.Button(PaidButton, OnClickPaid).NeedsCalm = true;
        _countdown = View["countdown plate"].Add<TimeCountdown2>(countdown =>
            (countdown.TextCooldown, countdown.OnFinish) = (View["countdown"].GetOrAdd<SetupText>(), OnFreeTryCame));
    }

    protected override void OnDisable() => Spectacle.End(this);

    /// <summary>Shows the player how to begin, once he has looked at everything.</summary>
    protected void PointAtButton() => StartRoutine(PointSoon());

    /// <summary>Where the player sees the prize, in the world.</summary>
    protected abstract Vector3 PrizePlace { get; }

    /// <summary>Draws the prize, gives it, and goes on until the player sees what it is.</summary>
    /// <param name="prize">Takes what was won.</param>
    protected abstract IEnumerator<Wait?> Try(bool isFree, List<ItemData> prize);

    /// <summary>What there is to see afterwards, before the prize is handed over.</summary>
    protected abstract IEnumerator<Wait?> Celebrate();

    /// <summary>Makes everything ready for another try.</summary>
    protected abstract void Reset();

    /// <summary>Lets the buttons make room for what happens, or come back.</summary>
    protected void ScaleButtons(float size) => Tween.Scale(View["buttons"].Transform, size, ButtonTime).Ease(size > 0 ? EaseType.BackOut : EaseType.BackIn).Unscaled();

    private IEnumerator<Wait?> PointSoon()
    {
        Spectacle.Begin(this);
        yield return Wait.Seconds(BeforeLesson);
        Spectacle.End(this);
        PanelHelper.ShowTutorial(TutorialStepID.ButtonSpin, TextID.Blank_Text, null, isLeft: true, (int)CharacterAnimation.Happy);
    }

    /// <summary>Who is trying their luck just then finds it afterwards.</summary>
    private void OnFreeTryCame()
    {
        if (!_isTrying)
            ShowOffers();
    }

    private void ShowOffers()
    {
        bool isFirst = IsFirstTry, isFree = isFirst || HasFreeTry;
        View["buttons"].Transform.SetScale(1);
        View["free button"].SetActive(isFree);
        View["free mark"].SetActive(!isFirst);
        (View.Button("free button").Interactable, View.Button(PaidButton).Interactable) = (CanTry(isFree: true), CanTry(isFree: false));
        View[PaidButton].SetActive(!isFirst);
        foreach (string element in _countdownElements)
            View[element].SetActive(!isFree);
        UIRect free = View["free button"].Rect, paid = View[PaidButton].Rect;
        free.AnchoredPosition = new Vector2(isFirst ? 0 : -paid.AnchoredPosition.X, free.AnchoredPosition.Y);
        SetActiveButtonClose(!isFirst, !isFirst);
        if (!isFree)
            _countdown.Follow(() => NextFreeTime);
    }

    private void OnClickFree() => Begin(TryFree);

    private void OnClickPaid() => Begin(GamePrefs.Coins >= Price ? TryPaid : GoToShop);

    /// <summary>The popup hides on the way: the road runs on the popups' manager, which stays.</summary>
    private void Begin(Func<IEnumerator<Wait?>> road)
    {
        if (!_isTrying)
            PoolManager.Instance.StartRoutine(Go(road));
    }

    private IEnumerator<Wait?> Go(Func<IEnumerator<Wait?>> road)
    {
        _isTrying = true;
        BlockClosePopup = true;
        yield return Wait.For(PoolManager.Instance.StartRoutine(road()));
        _isTrying = false;
    }

    private IEnumerator<Wait?> TryFree()
    {
        bool isEarned = IsFirstTry;
        if (!isEarned)
            yield return For<RewardedVideoResult>(done => AdsManager.ShowRewardedVideo(done, FilmPlace), result =>
            {
                isEarned = result == RewardedVideoResult.Rewarded;
                if (isEarned)
                    ReportFilm();
            });
        if (isEarned)
            yield return Wait.For(PoolManager.Instance.StartRoutine(TryAndShow(isFree: true)));
        else
            BlockClosePopup = false;
    }

    private IEnumerator<Wait?> TryPaid()
    {
        GamePrefs.AddCoins(-Price, broadcast: true);
        return TryAndShow(isFree: false);
    }

    private IEnumerator<Wait?> TryAndShow(bool isFree)
    {
        // Luck takes its time: a double click on the button must not end it.
        Stage.Pointers.Lock(this);
        ScaleButtons(0);
        List<ItemData> prize = [];
        yield return Wait.For(PoolManager.Instance.StartRoutine(Try(isFree, prize)));
        Spectacle.Begin(this, takesKeys: true);
        yield return Wait.For(StartRoutine(Celebrate()));
        Spectacle.End(this);
        if (prize.Count > 1)
        {
            yield return For(PlayCloseAnimationCallback);
            yield return For(done => PanelHelper.ShowGiven(prize, done));
            yield return For(PlayOpenAnimationCallback);
            yield break;
        }
        yield return For(done => PanelHelper.ShowGiven(prize, done, PrizePlace));
        Reset();
        ShowOffers();
        View["buttons"].Transform.SetScale(0);
        ScaleButtons(1);
    }

    private IEnumerator<Wait?> GoToShop()
    {
        bool goes = false;
        yield return For(PlayCloseAnimationCallback);
        yield return For(done => PanelHelper.ShowPopupNotEnoughtCoin(
            TextID.Title_Buy_Fail,
            () =>
            {
                goes = true;
                done();
            },
            done));
        if (!goes)
        {
            yield return For(PlayOpenAnimationCallback);
            yield break;
        }
        ClosePopup();
        PanelHelper.OpenMainPanel(MainPanelID.ShopIAP);
    }
}
