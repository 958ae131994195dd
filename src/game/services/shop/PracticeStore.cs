namespace Tesmer;

/// <summary>Stands in for a store where there is none: a card asks as a store would, and takes the price from a purse of play money.</summary>
internal sealed class PracticeStore : IStore
{
    private readonly Receipts _receipts = new();

    public bool IsOnScreen { get; private set; }

    public IReadOnlyList<Receipt> Unconfirmed => _receipts.Open;

    // The game's own prices are shown.
    public string? PriceOf(string product) => null;

    public void Buy(string product, Action<string?> then)
    {
        TypeIAP type = Configs.TrimTypeIAP(product).ToEnum<TypeIAP>();
        IsOnScreen = true;
        PanelHelper.Show<IPracticeStore>(card => card.OnAsk(type, Answer), () => Answer(false));

        void Answer(bool agrees)
        {
            IsOnScreen = false;
            Stage.Services.Answer(OutsideService.Store, works =>
                then(agrees && works && PracticePurse.Pay(Configs.GetPriceIAP(type)) ? _receipts.Add(product) : null));
        }
    }

    public void Confirm(string purchase) => _receipts.Confirm(purchase);
}
