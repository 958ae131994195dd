/*
 * Plays coins falling into the piggy bank and then closes itself. OnShow stores the old count and
 * the added coins, which the later steps read, and prepares the view. Once the popup is open,
 * Collect runs the coin drop, the bank's earning animation and the growing bar one after another.
 * Spectacle is begun in OnShow and ended in OnCloseComplete, so the two calls must stay paired.
 */
using Brenvik;

namespace Tesmer;

/// <summary>After a won level coins drop into the piggy bank. It closes by itself.</summary>
public sealed class PopupCollectPiggyCoin : BasePopup, ICollectSafeCoin
{
    private const float BankSize = 0.9f;
    private const float CoinSize = 110;

    /// <summary>From the foot of the bank to its slot, and from there to where the coins come from.</summary>
    private const float SlotHeight = 350 * BankSize, FallHeight = 520;

    private const float FallTime = 0.28f;
    private const float NextCoin = 0.1f;
    private const float LookTime = 0.35f;

    private readonly AnimationDB[] _banks = new AnimationDB[3];
    private PiggyPackProgressBar _bar = null!;
    private int _current, _added;

    /// <summary>The bank as it looks with so many coins.</summary>
    private AnimationDB Bank => _banks[_current < Configs.HalfFullPiggyPack ? 0 : _current < Configs.FullPiggyPack ? 1 : 2];

    public void OnShow(int currentPiggyCoin, int addPiggyCoin, Callback? onComplete)
    {
        (_current, _added, Behaviour.OnClose) = (currentPiggyCoin, addPiggyCoin, onComplete);
        // Bank is chosen by the count before the new coins, so it keeps its look even when they
        // carry it past half full; _current must be set before this loop.
        foreach (AnimationDB bank in _banks)
            bank.Object.SetActive(bank == Bank);
        _bar.SetMilestoneCoin(currentPiggyCoin);
        View.SetText("coins", PanelHelper.FormatNumberReward(addPiggyCoin));
        View["coins"].Transform.SetScale(0);
        BlockClosePopup = true;
        Spectacle.Begin(this);
    }

    public override void OnOpenComplete() => PoolManager.Instance.StartRoutine(Collect());

    public override void OnCloseComplete() => Spectacle.End(this);

    protected override void OnCreate()
    {
        _bar = new PiggyPackProgressBar(View);
        for (int i = 0; i < _banks.Length; i++)
        {
            _banks[i] = AnimationDB.Create(View["bank"].Transform, $"meta/piggy-bank-{(i + 1).ToText()}");
            _banks[i].Transform.SetScale(BankSize);
        }
    }

    /// <summary>
    /// Each For holds the routine until its step calls back, so a step that never does would leave
    /// the popup open.
    /// </summary>
    private IEnumerator<Wait?> Collect()
    {
        Bank.OnPlay(AnimationState.idle);
        Tween.Scale(View["coins"].Transform, 1, LookTime).Ease(EaseType.BackOut).Unscaled();
        yield return For(DropCoins);
        Bank.OnPlay(AnimationState.earning);
        yield return For(done => _bar.ShowProgress(_current, _added, done));
        yield return For(done => Tween.Sequence(this).AppendDelay(LookTime).AppendCall(() => done()).Unscaled());
        ClosePopup(playAnimation: true);
    }

    /// <summary>One coin for each that is added, one after the other.</summary>
    private void DropCoins(Callback onComplete)
    {
        Tween drop = Tween.Sequence(this).Unscaled();
        for (int i = 0; i < _added; i++)
            drop.AppendCall(DropCoin).AppendDelay(NextCoin);
        // Lets the last coin land before the callback: 5 coins take 5 × 0.1 + 0.28 = 0.78 seconds,
        // and with none added the wait is still 0.28.
        drop.AppendDelay(FallTime).AppendCall(() => onComplete());
    }

    private void DropCoin()
    {
        Image coin = new StageObject("coin", View["bank"].Transform).Add<Image>();
        (coin.Sprite, coin.TakesPointer, coin.Rect.Size) = (UIFactory.GetSpriteItemRewards(ItemType.Coin), false, new Vector2(CoinSize, CoinSize));
        // Starts at 315 + 520 = 835 and falls to the slot at 315, where the coin destroys itself.
        coin.Rect.AnchoredPosition = new Vector2(0, SlotHeight + FallHeight);
        coin.Transform.MoveToFirst();
        Tween.AnchoredY(coin.Rect, SlotHeight, FallTime).Ease(EaseType.SineIn).Unscaled().OnComplete(() =>
        {
            Stage.Sound.Play("CollectItemReward");
            coin.Object.Destroy();
        });
    }
}
