/*
 * Shows three gifts tied to levels and gives the player those that are due. Fill redraws the tiers
 * and the button from GamePrefs, both on showing and after a claim, so the popup keeps no progress
 * of its own. A click claims the open tiers together or names a level still to be won. After a
 * claim the popup comes back refreshed, or closes when the last level was already won.
 */
using Brenvik;

namespace Tesmer;

/// <summary>Three gifts for players who have bought something, each at a level. All that are open are taken together.</summary>
public sealed class PopupPremiumReward : BasePopupHasButton, IPremiumReward
{
    private readonly List<Tier> _tiers = [];

    /// <summary>The service may name fewer levels than there are gifts.</summary>
    private static readonly int[] _usualLevels = [15, 30, 45];

    protected override string ButtonElement => "claim button";

    /// <summary>
    /// Takes the service's level where it names one and the usual one for the rest: 20 and 40 give
    /// 20, 40, 45. Levels beyond the third are ignored.
    /// </summary>
    private static int[] Levels =>
        [.. _usualLevels.Select(static (usual, index) => index < RemoteConfig.LevelUnlockPremiumRewards.Length ? RemoteConfig.LevelUnlockPremiumRewards[index] : usual)];

    /// <summary>
    /// Looks at the last level alone, which speaks for all as long as the levels rise. A level
    /// counts as won once MaxLevel is above it: 45 needs 46.
    /// </summary>
    private static bool AllWon => Levels[^1] < GamePrefs.MaxLevel;

    public void OnShow(Callback? onClose)
    {
        Fill();
        // The player may leave unless the last level is won and a gift still waits; then it has to
        // be claimed first.
        SetActiveButtonClose(!AllWon || OpenTiers.Count == 0);
        OpenPopup(onClose, canClose: !AllWon || OpenTiers.Count == 0);
    }

    /// <summary>Those whose level was won and whose gift waits.</summary>
    private static List<int> OpenTiers => [.. Enumerable.Range(0, Levels.Length)
        .Where(static tier => Levels[tier] < GamePrefs.MaxLevel && !GamePrefs.IsClaimedPremiumReward(tier))];

    protected override void OnCreate()
    {
        base.OnCreate();
        View.Items("row", new Vector2(0, 318), 1).InitItems(_usualLevels.Length, (row, _) => _tiers.Add(new Tier(row, row.Items("item", new Vector2(222, 0)))));
    }

    protected override void OnClickButton()
    {
        if (OpenTiers.Count > 0)
            PlayCloseAnimationCallback(Claim);
        else
            PanelHelper.OnShowNoticeFormat(TextID.Lock_Message_Premium_Reward, Levels.FirstOrDefault(static level => level >= GamePrefs.MaxLevel, Levels[^1]));
    }

    private void Claim()
    {
        // Kept in a local before the claim is stored, since OpenTiers is worked out anew on each
        // read and would no longer hold these tiers.
        List<int> open = OpenTiers;
        IReadOnlyList<ItemData>[] gifts = [.. Configs.GetPremiumRewards(GamePrefs.IndexPremiumReward)];
        List<ItemData> items = [];
        open.ForEach(tier => Configs.MergeReward(gifts[tier], items));
        open.ForEach(EventAnalyticConfigs.LogEventClaimPremiumReward);
        GamePrefs.SetClaimedPremiumReward([.. open]);
        GamePrefs.ClaimedPremiumReward |= AllWon;
        bool isLast = AllWon;
        PanelHelper.ShowReward(items, () =>
        {
            if (isLast)
            {
                ClosePopup();
                return;
            }
            Fill();
            PlayOpenAnimationCallback();
        });
    }

    private void Fill()
    {
        IReadOnlyList<ItemData>[] gifts = [.. Configs.GetPremiumRewards(GamePrefs.IndexPremiumReward)];
        // Needs a gift for each row; there are as many rows as usual levels, whatever the service
        // names.
        for (int i = 0; i < _tiers.Count; i++)
            _tiers[i].SetData(gifts[i], Levels[i], GamePrefs.IsClaimedPremiumReward(i));
        int open = OpenTiers.Count;
        View.SetText("claim button text", open > 1 ? TextID.text_claim_all : TextID.Text_Button_Claim);
        MainButton.Object.Get<ButtonSkin>()!.Color = open > 0 ? ColorType.Green : ColorType.Gray;
    }

    private sealed record Tier(LayoutView View, ItemsCreator Items)
    {
        public void SetData(IReadOnlyList<ItemData> items, int level, bool isClaimed)
        {
            bool isWon = level < GamePrefs.MaxLevel;
            Items.SetDatas(items);
            GiftTile.SetPale(View["items"], isClaimed);
            View["tick"].SetActive(isClaimed);
            View.Image("label board").Sprite = Stage.Pictures.Get(isWon ? "ui/label-green" : "ui/label-gray");
            View.Label("label").Outline = UIFactory.GetTextOutline(isWon ? ColorType.LightGreen : ColorType.Gray);
            if (isWon)
                View.SetText("label", TextID.Your_Reward);
            else
                View.SetText("label", TextID.text_win_level, level);
        }
    }
}
