/*
 * Rewrites the purchase and offer entries of a record, mainly the offer in e11 and the date in
 * e64, in steps that Run calls in version order. Later steps build on earlier ones: in a record of
 * version 8, bundle_1499 becomes bundle_1999, then bundle_999, and at last gets its time in e74.
 */
namespace Tesmer.SavedGame;

// What older versions noted about purchases and offers.
internal sealed partial class RecordUpdate
{
    private const string OneTimeOffer = "e11";
    private const string TwoPacksTime = "e64";

    private int Offer { get => _record.GetInt(OneTimeOffer, 0); set => _record.SetInt(OneTimeOffer, value); }

    private void TakeBoughtBundle()
    {
        // A name that can't be parsed counts as product 0 and so gives 1, before the cap at
        // bundle_999.
        if (LocalPrefs.HasKey(Configs.KEY_BUNDLE))
            Offer = Math.Min((int)ProductOf(LocalPrefs.GetString(Configs.KEY_BUNDLE)) + 1, (int)TypeIAP.bundle_999);
    }

    private void ReplaceBundle1499()
    {
        if (Offer != (int)TypeIAP.bundle_1499)
            return;
        if (_record.GetDateTime(TwoPacksTime) != null)
            _record.SetDateTime(TwoPacksTime, TimeHelper.GetNextDateTime(Configs.TimeReset2Pack));
        Offer = (int)TypeIAP.bundle_1999;
    }

    private void EndSuperOffer()
    {
        // NotePiggyPack may have filled h10 earlier in the same run. A record without the key
        // stays without it.
        if (_record.HasKey("h10"))
            _record.SetInt("h10", (int)TypeIAP.NonOffer);
    }

    /// <summary>Spending was once counted to the cent. Whole units have to be written back too: nothing else reads as a number.</summary>
    private void SplitSpending()
    {
        // Halves go to the even number: 2.5 gives 2, and 0.5 gives 0, which leaves both keys
        // untouched.
        var spent = (int)MathF.Round(_record.GetFloat("h9", 0));
        if (spent <= 0)
            return;
        _record.SetInt("h9", spent);
        _record.SetInt("h12", spent);
    }

    private void TakePurchases()
    {
        if (LocalPrefs.GetInt("_c") is var count and >= 1)
        {
            _record.SetInt("h14", count);
            LocalPrefs.DeleteKey("_c");
        }
        _record.SetDateTime("h15", TimeHelper.GlobalFirstOpenDateTime);
    }

    private void OfferTwoPacks()
    {
        if (_record.GetDateTime(TwoPacksTime) == null || Configs.twoPackTypeIAPs.Contains((TypeIAP)Offer))
            return;
        Offer = (int)TypeIAP.bundle_1999;
        _record.SetDateTime(TwoPacksTime, TimeHelper.GetNextDateTime(Configs.TimeReset2Pack));
    }

    private void LeaveTwoPacks()
    {
        // Other one-time packs stay as they are. For the rest, the presence of a date in e64
        // decides.
        if (Offer == (int)TypeIAP.bundle_1999)
            Offer = (int)TypeIAP.bundle_999;
        else if (!Configs.IsOnetimePack((TypeIAP)Offer))
            Offer = (int)(_record.GetDateTime(TwoPacksTime) != null ? TypeIAP.bundle_999 : TypeIAP.bundle_299);
    }

    private void NoteSuperOfferSession()
    {
        // The "or" belongs to the pattern, so level and flag count for both products.
        bool canStillBuy = _maxLevel <= Configs.LevelSuperOfferInSession && !IsOn(GameFlags.BuySuperOffer)
            && (TypeIAP)_record.GetInt("h10", 0) is TypeIAP.bundle_2999 or TypeIAP.NonOffer;
        if (!canStillBuy)
            _record.SetBool("h16", true);
    }

    private void TimeLastOffer()
    {
        if (Offer == (int)TypeIAP.bundle_999)
            _record.SetDateTime("e74", TimeHelper.CurrentDateTime);
    }

    private static TypeIAP ProductOf(string name) => Enum.TryParse(name, out TypeIAP product) ? product : default;
}
