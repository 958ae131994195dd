namespace TootleTown.Workshop.Journeys;

/// <summary>
/// The outside services as a journey has them: each answers by itself as <c>service NAME</c> tells it, at once, without a card, a
/// countdown or a purse. A new one gets its interface in <see cref="Services"/> and its few lines here. What stands in for a service
/// with more to say, as the servers do, lives with the game and only asks <see cref="Services.Answer"/>.
/// </summary>
internal sealed class ObedientServices : IStore, IAds, ISocial
{
    private readonly Receipts _receipts = new();

    public IReadOnlyList<Receipt> Unconfirmed => _receipts.Open;

    /// <summary>Takes the places of the services that would show something of their own.</summary>
    public static void Install()
    {
        var services = new ObedientServices();
        (Stage.Services.Store, Stage.Services.Ads, Stage.Services.Social) = (services, services, services);
    }

    // The game's own prices are shown.
    public string? PriceOf(string product) => null;

    // A late answer only tells late: the player has paid at once, and gets the goods even if the game ends before it comes.
    public void Buy(string product, Action<string?> then)
    {
        string? purchase = Stage.Services[OutsideService.Store] is AnswerMode.Yes or AnswerMode.Late ? _receipts.Add(product) : null;
        Stage.Services.Answer(OutsideService.Store, _ => then(purchase));
    }

    public void Confirm(string purchase) => _receipts.Confirm(purchase);

    public void Load(AdKind kind, Action<AdError?> then) =>
        Stage.Services.Answer(OutsideService.Ads, works => then(works && kind == AdKind.RewardedVideo ? null : AdError.None));

    // As in the game, there is nothing between two screens.
    public bool IsLoaded(AdKind kind) => kind == AdKind.RewardedVideo && Stage.Services[OutsideService.Ads] != AnswerMode.No;

    public void Show(AdKind kind, Action<bool> then) => Stage.Services.Answer(OutsideService.Ads, then);

    public bool IsSignedIn { get; private set; }

    public void SignIn(Action<bool, string> then) => Stage.Services.Answer(OutsideService.Social, agrees => then(IsSignedIn = agrees, agrees ? "" : "refused"));

    public void SignOut() => IsSignedIn = false;

    public void GetProfile(Action<string, string, string> then) => Stage.Services.Answer(OutsideService.Social, _ => then("", "friend-1", "Robin Roundabout"));

    public void GetPicture(int size, Action<byte[]?> then) => Stage.Services.Answer(OutsideService.Social, static _ => { });
}
