namespace Tesmer;

/// <summary>Stands in for a store where there is none: a card asks as a store would, and takes the price from a purse of play money.</summary>
internal sealed class PracticeStore : IStore
{
    private readonly Receipts _receipts = new();

    /// <summary>Where the last thing was sold.</summary>
    private Scene? _soldIn;

    public bool IsOnScreen { get; private set; }

    public IReadOnlyList<Receipt> Unconfirmed => _receipts.Open;

    // The game's own prices are shown.
    public string? PriceOf(string product) => null;

    /// <summary>
    /// Only what the purse pays for. Who has just bought something is left in peace until they go elsewhere, and who is a member until they
    /// have the gift of the day.
    /// </summary>
    public bool Suggests(string product) =>
        _soldIn != Stage.Scenes.Active && !Membership.IsGiftDue && PracticePurse.HasFor(Configs.GetPriceIAP(ToType(product)));

    public void Buy(string product, Action<string?> then)
    {
        TypeIAP type = ToType(product);
        IsOnScreen = true;
        PanelHelper.Show<IPracticeStore>(card => card.OnAsk(type, Answer), () => Answer(false));

        void Answer(bool agrees)
        {
            IsOnScreen = false;
            Stage.Services.Answer(OutsideService.Store, works =>
                then(agrees && works && PracticePurse.Pay(Configs.GetPriceIAP(type)) ? Sell(product) : null));
        }
    }

    public void Confirm(string purchase) => _receipts.Confirm(purchase);

    private static TypeIAP ToType(string product) => Configs.TrimTypeIAP(product).ToEnum<TypeIAP>();

    private string Sell(string product)
    {
        _soldIn = Stage.Scenes.Active;
        return _receipts.Add(product);
    }
}
