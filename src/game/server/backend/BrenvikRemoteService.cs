/*
 * Decides whether a gift code still works for the player, and notes it as used before the caller
 * hands out the gift. GetGift looks at the claims on this machine, then fetches the player's codes
 * from the service; Check compares them with the gift table; Redeem saves a pending note here and
 * then the longer list at the service. That order lets an interrupted gift be had again: a code
 * that is both consumed and pending still answers Success. The gift itself is passed on only with
 * Success.
 */
using System.Text.Json;
using Calvenor.Backend;
using Calvenor.Remote;
using Calvenor.Remote.Brenvik;
using Calvenor.Utils;
using Tesmer;
using Tesmer.SavedGame;

namespace Brenvik.Server;

/// <summary>Redeems gift codes: each once for each player, and as often as the code allows.</summary>
internal sealed class BrenvikRemoteService : IBrenvikRemote
{
    private const string GiftKey = "Gift";

    /// <summary>The player's codes, with commas between them, the oldest first.</summary>
    private const string ConsumedKey = "Gift_Consumed";

    public void GetGift(string giftCode, Callback<GiftCodeResult, GiftConfig?> callback)
    {
        if (GamePrefs.ClaimedGiftCode(giftCode))
            callback(GiftCodeResult.Consumed, null);
        else if (ServiceLocator.SharedInstance.Resolve<IRemoteService>() is { } service)
            service.GetPlayerRemoteData<string>(ConsumedKey, codes => Check(service, giftCode, codes, callback), () => Check(service, giftCode, "", callback), Fail);
        else
            Fail("there is no service");

        void Fail(string reason) => callback(GiftCodeResult.Failed, null);
    }

    /// <param name="consumed">The player's codes so far.</param>
    private static void Check(IRemoteService service, string giftCode, string consumed, Callback<GiftCodeResult, GiftConfig?> callback)
    {
        // Whole items are compared: after "AB,C" the code "A" is still unused.
        bool isConsumed = JsonHelper.SplitItems(consumed, JsonHelper.Separator).Contains(giftCode);
        if (isConsumed && !GamePrefs.IsGiftCodePending(giftCode))
        {
            callback(GiftCodeResult.Consumed, null);
            return;
        }
        service.GetRemoteConfigData<string>(GiftKey, table =>
        {
            // The order counts: a consumed code that is still pending gets its gift before the
            // limit is looked at, and isn't noted twice. A limit of -1 or 3 goes on to Redeem,
            // while 0 or -2 answers ReachedLimit.
            if (ReadTable(table) is not { } gifts)
                callback(GiftCodeResult.Failed, null);
            else if (gifts.Find(gift => gift.Code == giftCode) is not { } found)
                callback(GiftCodeResult.NotAvailable, null);
            else if (isConsumed)
                callback(GiftCodeResult.Success, found);
            else if (found.LimitTime is not (-1 or > 0))
                callback(GiftCodeResult.ReachedLimit, null);
            else
                Redeem(service, found, consumed, callback);
        }, _ => callback(GiftCodeResult.Failed, null));
    }

    /// <summary>Until the player has the gift, a code that is noted as used isn't lost. Who can't remember that doesn't use it up.</summary>
    private static void Redeem(IRemoteService service, GiftConfig gift, string consumed, Callback<GiftCodeResult, GiftConfig?> callback)
    {
        // The note has to be saved before the service hears of the code. If the service then
        // fails, the note stays, and the next try can succeed whether or not the list was written.
        GamePrefs.AddPendingGiftCode(gift.Code);
        if (!GameDataManager.SaveLocal())
        {
            callback(GiftCodeResult.Failed, null);
            return;
        }
        service.SetPlayerRemoteData(ConsumedKey, consumed == "" ? gift.Code : $"{consumed}{JsonHelper.Separator}{gift.Code}", () =>
        {
            // Only a code with a positive limit is reported, and Success doesn't wait for the
            // answer.
            if (gift.LimitTime > 0)
                ServiceLocator.SharedInstance.Resolve<IBackendService>()?.ExecuteAPIMethod("UpdateLimitGiftCode", gift.Code, logToStream: true, null, null);
            callback(GiftCodeResult.Success, gift);
        }, _ => callback(GiftCodeResult.Failed, null));
    }

    /// <summary>
    /// Null means a table that can't be read, so Check answers Failed and not NotAvailable.
    /// </summary>
    private static List<GiftConfig>? ReadTable(string table)
    {
        try
        {
            return GiftConfig.ReadList(table);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }
}
