using Brenvik;

namespace Tesmer;

/// <summary>A road of eight gifts for beginners, each of which costs stars. They are paid for in their order.</summary>
public sealed class PopupStarterReward : BasePopupHasTitle, IStarterReward
{
    /// <summary>Only the first gift can be earned so far.</summary>
    private const int UnlockedIndex = 0;

    private readonly List<ItemStarterReward> _tiles = [];

    /// <summary>Taken, but its tick is still to come.</summary>
    private int _claimed = -1;

    public override void OnOpenPopup() => Fill();

    protected override void OnCreate() => View.Items("tile", new Vector2(482, 272), 2).InitItems(
        Configs.NumberItemStartReward, (tile, index) => _tiles.Add(new ItemStarterReward(tile, index + 1, OnClaimReward)));

    private void Fill()
    {
        int stars = GamePrefs.StartRewardStars;
        for (int i = 0; i < _tiles.Count; i++)
        {
            StarterRewardData gift = Configs.StarterRewardDatas[i];
            bool isUnlocked = i <= UnlockedIndex;
            bool isComplete = isUnlocked && stars >= gift.NumberRequire;
            if (isComplete)
                stars -= gift.NumberRequire;
            _tiles[i].SetData(gift, stars, isUnlocked, isComplete, isComplete && i != _claimed && GamePrefs.IsClaimedStartReward(i));
        }
    }

    /// <summary>The popup hides meanwhile: the road runs on the popups' manager, which stays.</summary>
    private void OnClaimReward(int index) => PoolManager.Instance.StartRoutine(Claim(index));

    private IEnumerator<Wait?> Claim(int index)
    {
        BlockClosePopup = true;
        yield return For(PlayCloseAnimationCallback);
        StarterRewardData gift = Configs.StarterRewardDatas[index];
        GamePrefs.SetClaimedStartReward(_claimed = index);
        yield return For(done => PanelHelper.ShowReward(gift.ItemType, gift.NumberReward, done));
        yield return For(PlayOpenAnimationCallback);
        yield return For(_tiles[index].SetClaimed);
        _claimed = -1;
        Fill();
        BlockClosePopup = false;
    }
}
