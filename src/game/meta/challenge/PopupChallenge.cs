namespace Tesmer;

/// <inheritdoc cref="IPopupChallenge"/>
public sealed class PopupChallenge : BasePopupChallenge, IPopupChallenge
{
    public override void OnOpenPopup() => ShowMap();

    public override void OnOpenComplete()
    {
        // Nobody sees the town behind it.
        PanelHelper.MainSaga?.Object.SetActive(false);
        ShowNews();
    }

    public override void OnClosePopup(bool viaButton) => PanelHelper.MainSaga?.Object.SetActive(true);

    /// <summary>Whoever plays next plays a level of the saga, unless they come back here.</summary>
    public override void OnCloseComplete() => MainGame.LevelType = LevelType.Saga;

    protected override void OnCreate()
    {
        base.OnCreate();
        UserTicket tickets = View["ticket counter"].Add<UserTicket>();
        tickets.Construct(View.Label("tickets"), View.Image("ticket counter icon"), View.Label("ticket time"));
        View.Button("ticket plus", tickets.ClickButton);
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    protected override void OnGone()
    {
        base.OnGone();
        Messenger.RemoveListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    protected override void OnShowMap(ChallengeType type)
    {
        SetTitle(type == ChallengeType.Adventure ? TextID.MainGame_Text_Adventure : TextID.Title_Reward_Rush);
        View["ticket counter"].SetActive(type == ChallengeType.Adventure);
    }

    /// <summary>Who lacks coins for a ticket is led to the shop.</summary>
    private void OnOpenMainPanel(MainPanelID page)
    {
        if (page == MainPanelID.ShopIAP)
            ClosePopup(playAnimation: true);
    }
}
