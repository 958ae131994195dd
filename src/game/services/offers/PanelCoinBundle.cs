namespace Tesmer;

/// <summary>All mixes of coins and special cars side by side, the smallest first. The shop itself shows one of them.</summary>
public sealed class PanelCoinBundle : BasePackOffers
{
    protected override (Vector2 Packs, Vector2 Items, int ItemsPerRow) Order => (new Vector2(456, 650), new Vector2(96, 0), 4);

    protected override IReadOnlyList<TypeIAP> GetPacks() =>
        [.. Configs.GetSpecialBundle(BundlePack.CoinBundle).OrderBy(static pack => pack.Price).Select(static pack => pack.BundleID)];

    protected override void OnCreate()
    {
        base.OnCreate();
        // They are always for sale.
        View["countdown plate"].SetActive(false);
    }
}
