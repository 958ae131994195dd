using Brenvik;

namespace Tesmer;

/// <summary>
/// The piggy bank. It fills with every new level; half full and full it gives something for free, and from half full on the player can buy what
/// is in it. Then it stays closed for some days.
/// </summary>
public sealed class PopupPiggyPack : BasePopupHasButton, ISafePack
{
    /// <summary>How much of the last coins is shown once more when a gift is due: on the bar, and as a number.</summary>
    private const int ShownOnBar = 30, ShownAsNumber = Configs.AddPiggyCoin;

    private const float PlateTime = 0.2f;

    private PiggyPackProgressBar _bar = null!;
    private RollingNumber _coins = null!;
    private TimeCountdown2 _countdown = null!;

    protected override string ButtonElement => "buy button";

    private static int Coins => GamePrefs.PiggyCoins;

    private static bool CanCollect => Coins >= Configs.HalfFullPiggyPack;

    private static bool IsFull => Coins >= Configs.FullPiggyPack;

    public override void OnOpenPopup() => Fill(isGiftDue: GamePrefs.IsNoticeFullPiggy);

    public override void OnOpenComplete()
    {
        if (GamePrefs.IsNoticeFullPiggy)
            PoolManager.Instance.StartRoutine(ShowGift());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _bar = new PiggyPackProgressBar(View);
        _coins = View["coins"].Add<RollingNumber>();
        _countdown = View["countdown plate"].Add<TimeCountdown2>();
        _countdown.TextCooldown = View["countdown"].GetOrAdd<SetupText>();
        _countdown.OnCountdown = _ => ShowDescription();
        _countdown.OnFinish = () => Fill(isGiftDue: false);
        // The store may answer so late that the player looks at the bank again.
        Messenger.AddListener(EventID.BuyPiggyPack, () => Fill(isGiftDue: false));
        bool wasDearer = Configs.GetIAPDataByType(Configs.typeIAPPiggyPack) is { BundleIDOldPrice: not TypeIAP.NonOffer };
        View["old price"].SetActive(wasDearer);
        if (wasDearer)
            View.SetText("old price", ProcessIAPSystem.GetPrice(Configs.GetIAPDataByType(Configs.typeIAPPiggyPack)!.BundleIDOldPrice));
    }

    protected override void OnClickButton()
    {
        if (!CanCollect)
            ClosePopup(playAnimation: true);
        else if (GamePrefs.HasWaitTimeBuyPiggy)
            PanelHelper.ShowNoticeMessage(TextID.text_piggyPack_not_ready);
        else
            PlayCloseAnimationCallback(() => ProcessIAPSystem.BuyItem(Configs.typeIAPPiggyPack, (_, _) => PlayOpenAnimationCallback()));
    }

    private void Fill(bool isGiftDue)
    {
        // Its price stays the same, however much is in it.
        int save = Configs.PiggyPackSave * Coins / Configs.FullPiggyPack;
        View["discount"].SetActive(save > 1);
        View.SetText("discount text", TextID.Text_Save_X_Value, save);
        View.Image("bank").Sprite = Stage.Pictures.Get($"meta/piggy-bank-{(IsFull ? 3 : CanCollect ? 2 : 1).ToText()}");
        ShowPlate(IsFull && !isGiftDue);
        _bar.SetMilestoneCoin(isGiftDue ? Coins - ShownOnBar : Coins);
        _coins.Show(isGiftDue ? Coins - ShownAsNumber : Coins);
        View["countdown plate"].SetActive(GamePrefs.HasWaitTimeBuyPiggy);
        if (GamePrefs.HasWaitTimeBuyPiggy)
            _countdown.Follow(static () => GamePrefs.NextOpenPiggyTime);
        ShowDescription();
        View["price plate"].SetActive(CanCollect);
        View.SetText("price", ProcessIAPSystem.GetPrice(Configs.typeIAPPiggyPack));
        View.SetText("buy button text", CanCollect ? TextID.Text_Button_Purchase : TextID.Text_Button_Ok);
    }

    private void ShowDescription()
    {
        bool waits = GamePrefs.HasWaitTimeBuyPiggy;
        if (!CanCollect)
            View.SetText("description", TextID.Text_descript_piggy_pack, Configs.HalfFullPiggyPack, ProcessIAPSystem.GetPrice(Configs.typeIAPPiggyPack));
        else if (waits)
            View.SetText("description", IsFull ? TextID.Text_Piggy_Full_Not_Enough_Time : TextID.Text_Piggy_HalfFull_Not_Enough_Time, View.Label("countdown").Text);
        else
            View.SetText("description", IsFull ? TextID.Text_descript_full_piggy_pack : TextID.Text_descript_half_full_piggy_pack);
    }

    /// <summary>A full bank has a plate in place of the bar and its gifts.</summary>
    private void ShowPlate(bool isFull)
    {
        View["full plate"].SetActive(isFull);
        View["progress"].SetActive(!isFull);
        View["marks"].SetActive(!isFull);
        foreach (string element in (ReadOnlySpan<string>)["full plate", "progress", "marks"])
            View[element].Transform.ResetScale();
    }

    /// <summary>Lets the player see how the bank has reached the next gift, and gives it.</summary>
    private IEnumerator<Wait?> ShowGift()
    {
        Spectacle.Begin(this);
        _coins.RollTo(Coins);
        yield return For(done => _bar.ShowProgress(Coins - ShownOnBar, ShownOnBar, done));
        if (IsFull)
            yield return For(ChangeToPlate);
        Spectacle.End(this);
        yield return For(PlayCloseAnimationCallback);
        yield return For(done => PanelHelper.ShowReward(TakeGifts(), done));
        PlayOpenAnimationCallback();
    }

    private void ChangeToPlate(Callback onComplete)
    {
        StageObject plate = View["full plate"];
        plate.SetActive(true);
        plate.Transform.SetScale(0);
        Tween.Sequence(this)
            .Append(Tween.Scale(View["progress"].Transform, 0, PlateTime))
            .Join(Tween.Scale(View["marks"].Transform, 0, PlateTime))
            .Append(Tween.Scale(plate.Transform, 1, PlateTime).Ease(EaseType.BackOut))
            .OnComplete(() => onComplete())
            .Unscaled();
    }

    /// <summary>What the player has earned and not taken yet. Both at once when they never looked in between.</summary>
    private static List<ItemData> TakeGifts()
    {
        List<ItemData> items = [];
        GamePrefs.IsNoticeFullPiggy = false;
        if (GamePrefs.ClaimedHalfPiggy == 0)
        {
            GamePrefs.ClaimedHalfPiggy = 1;
            Take(0);
        }
        if (IsFull && GamePrefs.ClaimedFullPiggy == 0)
        {
            GamePrefs.ClaimedFullPiggy = 1;
            Take(1);
        }
        return items;

        void Take(int row)
        {
            items.AddRange(ReferenceStorage.GetPiggyRewardsData(row));
            Messenger.Broadcast(EventID.ClaimedPiggyRewards, row, true);
        }
    }
}
