namespace Tesmer;

/// <inheritdoc cref="IBuyTicketSeason"/>
public sealed class PopupBuyTicketSeasonPass : BasePopupHasButton, IBuyTicketSeason
{
    private TypeIAP _typeIAP;
    private Callback? _onBought;

    protected override string ButtonElement => "buy button";

    public void OnShow(List<ItemData> rewards, TypeIAP typeIAP, Callback? onBought, Callback? onClose)
    {
        (_typeIAP, _onBought) = (typeIAP, onBought);
        bool isSilver = typeIAP == Configs.typeSilverPass;
        TextID name = isSilver ? TextID.text_season_silverPass : TextID.text_season_goldenPass;
        int lives = GamePrefs.MaxLives + rewards.Find(static item => item.ItemType == ItemType.MaxLive).Number;
        SetTitle(name);
        View.SetText("heading", TextID.text_buy_pass_to_get, TextManager.GetText(name));
        View.Image("pass picture").Sprite = Stage.Pictures.Get(isSilver ? "meta/season-pass-silver" : "meta/season-pass-golden");
        View.SetText("lives", lives);
        View.SetText("lives text", TextID.text_season_maximum_lives, lives, GamePrefs.MaxLives);
        View.Image("portrait frame").Sprite = UIFactory.GetAvatarBorder((int)(isSilver ? UserAvatarBorderType.Silver : UserAvatarBorderType.Golden));
        View["name"].GetOrAdd<UserNameStyle>().SetText(TextManager.GetText(TextID.Text_You), isSilver ? UserNameType.Silver : UserNameType.Golden);
        View.SetText("frame text", isSilver ? TextID.Text_Silver_Border_Description : TextID.Text_Golden_Border_Description);
        View["double points"].SetActive(!isSilver && !SpecialEventManager.DoubleSeasonPoints);
        View.SetText("buy button text", ProcessIAPSystem.GetPrice(typeIAP));
        OpenPopup(onClose);
    }

    protected override void OnClickButton()
    {
        PathTypeIDWrap.MenuBuySuperPass();
        TypeIAP pass = _typeIAP;
        PlayCloseAnimationCallback(() => ProcessIAPSystem.BuyItem(pass, OnBuyResult, onLate: () =>
        {
            // The player may look at it again meanwhile.
            if (Running && Behaviour.IsOpened && _typeIAP == pass)
                PlayCloseAnimationCallback(() => OnBuyResult(pass, true));
        }));
    }

    private void OnBuyResult(TypeIAP typeIAP, bool isBought)
    {
        if (!isBought)
        {
            PlayOpenAnimationCallback();
            return;
        }
        Behaviour.OnClose = _onBought;
        ClosePopup();
    }
}
