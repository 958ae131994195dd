/*
 * Shows the current BrainOut level with its goal, gifts and win points, and goes on to play it
 * once the player has a ticket. OnCreate builds the parts and subscribes to events; OnShow fills
 * them and keeps both callbacks, so that Reopen can show the same again after a sale. The play
 * button leads to Play directly, or through SellTickets if there is no ticket.
 */
using Brenvik;

namespace Tesmer;

/// <inheritdoc cref="IPopupBrainOut"/>
public sealed class PopupBrainOut : BasePopupHasButton, IPopupBrainOutNew
{
    private const float GiftStep = 164;

    private ItemsCreator _gifts = null!;
    private BeginBoosters? _beginBoosters;
    private Callback<int>? _onPlay;
    private Callback? _onClose;
    private int _level;
    private int _winPoints;
    private bool _isDoubleWinPoints;
    private bool _isSelling;

    protected override string ButtonElement => "play button";

    protected override string OpenPopupSound => "NextLevel";

    public void OnShow(Callback<int>? onPlay, Callback? onClose)
    {
        _onPlay = onPlay;
        _onClose = onClose;
        _level = GamePrefs.BrainOutCurrentLevel;
        // Reopen comes through here as well, which ends a sale that brought no ticket.
        _isSelling = false;
        SetTitle(TextID.Text_Riddle, _level);
        if (LevelData.LoadBrainOut(_level) is { } levelData)
            this.ShowGoal(levelData);
        _gifts.SetDatas(Configs.GetBrainOutReward(_level));
        _beginBoosters?.ResetSelectdItems();
        ShowWinPoints();
        OpenPopup(() =>
        {
            Context.ClearLevel();
            onClose?.Invoke();
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _gifts = View.Items("item", new Vector2(GiftStep, 0));
        // Stays null when boosters are switched off, hence the null check in OnShow.
        if (Configs.EnableBeginBooster)
            _beginBoosters = Object.Add<BeginBoosters>(boosters => boosters.Host = this);
        Object.Add<CostSign>(sign => sign.Construct(View));
        Object.Get<CostSign>()!.Show(
            UIFactory.GetSpriteItemRewards(ItemType.BrainOutTicket)!, string.Format(Configs.FORMAT_USE_ITEM, BrainOutConfig.Instance.TicketPerPlay.ToText()));
        View["ticket counter"].Add<UserBrainOutTicket>().Construct(View.Label("tickets"), View.Image("ticket counter icon"));
        View.Button("ticket plus", () => HideWith(() => SellTickets(Reopen)));
        // Only the animations run on the way back, not OnShow, so the level and the callbacks stay
        // as they were.
        View.Button("rewards button", () => PlayCloseAnimationCallback(() => PanelHelper.ShowBrainOutReward(() => PlayOpenAnimationCallback())));
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
        SeasonWatch.Changed += ShowWinPoints;
    }

    /// <summary>
    /// Undoes the subscriptions of OnCreate; otherwise a popup that is gone would still be called.
    /// </summary>
    protected override void OnGone()
    {
        Messenger.RemoveListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
        SeasonWatch.Changed -= ShowWinPoints;
    }

    protected override void OnClickButton()
    {
        EventID.StartPlayGame.Broadcast();
        HideWith(() =>
        {
            if (GamePrefs.HasBrainOutTicket)
                Play();
            else
                SellTickets(Play);
        });
    }

    /// <summary>
    /// Reads _level, so OnShow must set that first. The numbers are kept because Play hands on the
    /// same ones that were shown.
    /// </summary>
    private void ShowWinPoints()
    {
        SpecialEventManager.GetWinPoints(LevelType.BrainOut, _level, out _winPoints, out _isDoubleWinPoints);
        View.ShowWinPoints(_winPoints, _isDoubleWinPoints);
    }

    private void Play()
    {
        // Set before the callback, which may start the level at once.
        MainGame.SetWinPoints(_winPoints, _isDoubleWinPoints);
        _onPlay?.Invoke(_level);
    }

    private void Reopen() => OnShow(_onPlay, _onClose);

    /// <summary>Who lacks coins for a ticket is led to the shop, and doesn't come back here by himself.</summary>
    private void OnOpenMainPanel(MainPanelID page)
    {
        if (!_isSelling || page != MainPanelID.ShopIAP)
            return;
        // Cleared first, so that opening the shop again doesn't call _onClose a second time.
        _isSelling = false;
        _onClose?.Invoke();
    }

    private void SellTickets(Callback onBought)
    {
        _isSelling = true;
        if (MainGame.Instance != null)
            PanelHelper.ShowPopupBuyItemByCoin(BuyItemData.BrainOutTicket, Finish, Reopen);
        else
            PanelHelper.ShowPopupBuyBrainOutTicketMainMenu(BuyItemData.BrainOutTicket, Finish, Reopen);

        void Finish(ItemData item)
        {
            // The sale is over before onBought runs: a shop opened later must not count as part of
            // it.
            _isSelling = false;
            AnalyticsManager.LogRefillItem(item, MainGame.Active ? SceneID.GamePlay : SceneID.MainMenu);
            onBought();
        }
    }
}
