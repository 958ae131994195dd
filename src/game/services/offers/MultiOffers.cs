namespace Tesmer;

/// <summary>
/// The base of the offers: a popup with one or more packs. It hides while the player is with the store, and comes back with what is on
/// offer then. It goes when its time is over.
/// </summary>
public abstract class MultiOffers : BasePopupHasTitle, IPopupOffer
{
    private TimeCountdown2? _timeLeft;

    /// <summary>What the player sees.</summary>
    protected IReadOnlyList<TypeIAP> Packs { get; private set; } = [];

    private bool IsOver => _timeLeft?.FinishTime <= TimeHelper.CurrentDateTime;

    /// <summary>What it sells now.</summary>
    protected abstract IReadOnlyList<TypeIAP> GetPacks();

    public override void OnOpenPopup() => Packs = GetPacks();

    public void OnShow(Callback? onClose)
    {
        EventAnalyticConfigs.LogEventShowOffer(GetPacks()[0]);
        OpenPopup(onClose);
    }

    /// <summary>What comes with it when it hides and shows itself.</summary>
    protected virtual Wait? HideCoins() => null;

    /// <inheritdoc cref="HideCoins"/>
    protected virtual void ShowCoins()
    {
    }

    /// <summary>Goes on after a purchase: with what is on offer then, if the store suggests any of it.</summary>
    protected virtual void OnBought(TypeIAP product)
    {
        if (ProcessIAPSystem.Suggests(GetPacks()))
            ShowAgain();
        else
            ClosePopup();
    }

    /// <summary>Its time is over while the player looks at it.</summary>
    protected virtual void Leave() => ClosePopup(playAnimation: true);

    /// <summary>Shows how long it stays, until then.</summary>
    protected void ShowTimeLeft(Func<DateTime?> end)
    {
        StageObject plate = View["countdown plate"], time = View["countdown"];
        plate.SetActive(end() > TimeHelper.CurrentDateTime);
        _timeLeft ??= time.Add<TimeCountdown2>(countdown => (countdown.TextCooldown, countdown.OnFinish) = (time.GetOrAdd<SetupText>(), OnTimeOver));
        _timeLeft.Follow(end);
    }

    /// <summary>Comes back from the store, if there is time left.</summary>
    protected void ShowAgain()
    {
        if (IsOver)
        {
            ClosePopup();
            return;
        }
        PlayOpenAnimationCallback();
        ShowCoins();
    }

    protected override void OnEnable() => ProcessIAPSystem.BoughtLate += OnBoughtLate;

    protected override void OnDisable() => ProcessIAPSystem.BoughtLate -= OnBoughtLate;

    /// <summary>The popup hides meanwhile: the road runs on the popups' manager, which stays.</summary>
    protected void OnBuyItem(TypeIAP product) => Brenvik.PoolManager.Instance.StartRoutine(VisitStore(product));

    private IEnumerator<Wait?> VisitStore(TypeIAP product)
    {
        bool isBought = false;
        yield return HideCoins();
        yield return For(PlayCloseAnimationCallback);
        yield return For(done => ProcessIAPSystem.BuyItem(
            product,
            (_, result) =>
            {
                isBought = result;
                done();
            }));
        if (isBought)
            GoOn(product);
        else if (Behaviour.IsOpened)
            ShowAgain();
    }

    private void OnTimeOver()
    {
        if (IsOpen)
            Leave();
    }

    /// <summary>Here or anywhere else.</summary>
    private void OnBoughtLate(TypeIAP product)
    {
        if (Behaviour.IsOpened && Packs.Contains(product))
            PlayCloseAnimationCallback(() => GoOn(product));
    }

    private void GoOn(TypeIAP product)
    {
        EventAnalyticConfigs.LogEventBuyOffer(product);
        OnBought(product);
    }
}
