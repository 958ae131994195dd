using System.Text;
using Tesmer;

namespace TootleTown.Workshop.Journeys;

/// <summary>
/// The outside services as a journey has them: each answers by itself as <c>service NAME</c> tells it, at once, without a card, a
/// countdown or a purse. A new one gets its interface in <see cref="Services"/> and its few lines here. What stands in for a service
/// with more to say, as the servers do, lives with the game and only asks <see cref="Services.Answer"/>.
/// </summary>
internal sealed class ObedientServices : IStore, IAds, IAccount, ICloudSaves
{
    private const string CloudFolder = "cloud";

    private int _purchases;

    public string? UserId { get; private set; }

    /// <summary>Takes the places of all services.</summary>
    public static void Install()
    {
        var services = new ObedientServices();
        (Stage.Services.Store, Stage.Services.Ads) = (services, services);
        (Stage.Services.Account, Stage.Services.CloudSaves) = (services, services);
    }

    // The game's own prices are shown.
    public string? PriceOf(string product) => null;

    public void Buy(string product, Action<string?> then) =>
        Stage.Services.Answer(OutsideService.Store, sold => then(sold ? $"purchase-{++_purchases}" : null));

    public void Load(AdKind kind, Action<bool> then) => Stage.Services.Answer(OutsideService.Ads, then);

    public bool IsLoaded(AdKind kind) => Stage.Services[OutsideService.Ads] != AnswerMode.No;

    public void Show(AdKind kind, Action<bool> then) => Stage.Services.Answer(OutsideService.Ads, then);

    public void SignIn(Action<bool> then) => Stage.Services.Answer(OutsideService.Games, signedIn =>
    {
        UserId = signedIn ? "traveller" : null;
        then(signedIn);
    });

    public void Load(string name, Action<bool, byte[]?> then) =>
        Stage.Services.Answer(OutsideService.Games, found => then(found, found ? Stage.PlayerFolder.Read($"{CloudFolder}/{name}") : null));

    public void Save(string name, byte[] content, Action<bool> then) =>
        Stage.Services.Answer(OutsideService.Games, kept => then(kept && Stage.PlayerFolder.Write($"{CloudFolder}/{name}", content)));
}
