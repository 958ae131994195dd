namespace Tesmer;

/// <summary>
/// The base of the offers: a popup with one or more packs. It hides while the player is with the store, and comes back with what is on
/// offer then.
/// </summary>
public abstract class MultiOffers : BasePopupHasTitle, IPopupOffer
{
    /// <summary>What it sells now.</summary>
    protected abstract IReadOnlyList<TypeIAP> GetPacks();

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

    /// <summary>Shows how long it stays, until then.</summary>
    protected void ShowTimeLeft(Func<DateTime?> end)
    {
        StageObject plate = View["countdown plate"], time = View["countdown"];
        plate.SetActive(end() > TimeHelper.CurrentDateTime);
        TimeCountdown2 countdown = time.Get<TimeCountdown2>() ?? time.Add<TimeCountdown2>(added =>
            (added.TextCooldown, added.OnFinish) = (time.GetOrAdd<SetupText>(), () => plate.SetActive(false)));
        countdown.Follow(end);
    }

    protected void ShowAgain()
    {
        PlayOpenAnimationCallback();
        ShowCoins();
    }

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
            },
            onLate: () =>
            {
                // The player may look at the offer again meanwhile.
                if (Running && Behaviour.IsOpened)
                    PlayCloseAnimationCallback(() => GoOn(product));
            }));
        if (isBought)
            GoOn(product);
        else
            ShowAgain();
    }

    private void GoOn(TypeIAP product)
    {
        EventAnalyticConfigs.LogEventBuyOffer(product);
        OnBought(product);
    }
}
