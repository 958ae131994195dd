using Brenvik;
using Brenvik.Server;
using Calvenor.Remote.Brenvik;
using Calvenor.Utils;

namespace Tesmer;

/// <summary>Takes a code that we have given out, and gives the player what stands behind it.</summary>
public sealed class PopupGiftCode : BasePopupInput, IGiftCode
{
    private const int LongestCode = 32;

    /// <summary>What the player hears when a code comes that was answered so; a gift speaks for itself the first time.</summary>
    private static readonly Dictionary<GiftCodeResult, TextID> _messages = new()
    {
        [GiftCodeResult.Success] = TextID.Text_Message_Gift_Code_Used,
        [GiftCodeResult.Consumed] = TextID.Text_Message_Gift_Code_Used,
        [GiftCodeResult.NotAvailable] = TextID.Text_Message_Gift_Code_Incorrect,
        [GiftCodeResult.ReachedLimit] = TextID.Text_Message_Gift_Code_Reached_Limit,
        [GiftCodeResult.Failed] = TextID.Text_Message_Something_Went_Wrong,
    };

    /// <summary>The last code, and what is said when it comes once more: nobody is asked twice about the same.</summary>
    private string _enteredCode = "";
    private TextID _sameMessage;
    private bool _isComingBack;

    protected override string ButtonElement => "claim button";

    protected override string FieldElement => "code field";

    /// <summary>A code for everybody stands there already while it is news. After a message the text is still the player's.</summary>
    public override void OnOpenPopup()
    {
        if (!_isComingBack)
            Input.Text = LocalPrefs.ActiveBannerGiftCode ? LocalPrefs.FreeGiftCode : "";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SetTextPlaceHolder(TextID.Text_Enter_Gift_Code);
        Input.Limit = LongestCode;
        Input.Changed += text => MainButton.Interactable = text.Length > 0;
        MainButton.Interactable = false;
    }

    /// <summary>The popup hides meanwhile: the road runs on the popups' manager, which stays.</summary>
    protected override void OnClickButton()
    {
        MainButton.Interactable = false;
        PoolManager.Instance.StartRoutine(Claim(Input.Text.Trim()));
    }

    private IEnumerator<Wait?> Claim(string code)
    {
        BlockClosePopup = true;
        GiftConfig? gift = null;
        if (code.Length < Configs.MinCharacterGiftCode)
            (_enteredCode, _sameMessage) = (code, TextID.Text_Message_Gift_Code_Invalid);
        else if (code != _enteredCode)
        {
            var result = GiftCodeResult.Failed;
            PanelHelper.StartWaiting(useIcon: true);
            if (ServiceLocator.SharedInstance.Resolve<IBrenvikRemote>() is { } codes)
                yield return For(done => codes.GetGift(code, (answer, found) =>
                {
                    (result, gift) = (answer, found);
                    done();
                }));
            PanelHelper.StopWaiting();
            if (gift?.Items.Exists(PanelReward.IsOfUse) == false)
            {
                Postpone(gift);
                gift = null;
            }
            else
                TakeAnswer(code, result);
        }
        if (gift != null)
            yield return Wait.For(PoolManager.Instance.StartRoutine(Give(gift)));
        else
        {
            yield return For(PlayCloseAnimationCallback);
            yield return For(done => PanelHelper.ShowPopupConfirm(TextID.Text_Gift_Code, _sameMessage, done, done));
        }
        _isComingBack = true;
        yield return For(PlayOpenAnimationCallback);
        (_isComingBack, BlockClosePopup) = (false, false);
    }

    /// <summary>The player would have nothing of it now. It isn't used up, and may be asked for again at any time.</summary>
    private void Postpone(GiftConfig gift)
    {
        (_enteredCode, Input.Text) = ("", "");
        _sameMessage = gift.Items.FirstOrDefault().ItemType switch
        {
            ItemType.RefillLive => TextID.Text_Message_Gift_Code_Lives_Full,
            ItemType.EventItem or ItemType.MaxLive when !SpecialEventManager.DuringSeasonPass => TextID.Text_Message_Gift_Code_No_Season,
            _ => TextID.Text_Message_Gift_Code_No_Use,
        };
    }

    private void TakeAnswer(string code, GiftCodeResult result)
    {
        _sameMessage = _messages[result];
        // What went wrong may go well the next time.
        _enteredCode = result == GiftCodeResult.Failed ? "" : code;
        if (result is not (GiftCodeResult.Consumed or GiftCodeResult.ReachedLimit))
            AnalyticsManager.LogGiftCode(code, isFailed: result != GiftCodeResult.Success);
        Input.Text = "";
        // A code for everybody that didn't work isn't offered again.
        if (result != GiftCodeResult.Success)
            LocalPrefs.ActiveBannerGiftCode = false;
    }

    /// <summary>The code counts as used by now: the gift is the player's before anything else happens.</summary>
    private IEnumerator<Wait?> Give(GiftConfig gift)
    {
        GamePrefs.AddClaimedGiftCode(gift.Code);
        AnalyticsManager.LogGetItems(gift.Items, GetFromType.GiftCodeRewards);
        List<ItemData> items =
        [
            .. gift.Items.Where(static item => item.ItemType != ItemType.RefillLive || GamePrefs.LivesToFull > 0)
                .Select(static item => item.ItemType == ItemType.RefillLive ? new ItemData(ItemType.Live, GamePrefs.LivesToFull) : item),
        ];
        yield return For(done =>
        {
            PanelHelper.ShowReward(items, done);
            PlayCloseAnimationCallback();
        });
        // Whoever came by a code for everybody isn't asked for anything.
        if (LocalPrefs.ActiveBannerGiftCode)
            LocalPrefs.ActiveBannerGiftCode = false;
        else if (Configs.HasAppStore)
            yield return For(PanelHelper.OpenPopup<IRating>);
    }
}
