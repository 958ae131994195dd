using System.Text.Json;
using Tesmer;

namespace Brenvik.Server;

/// <summary>Redeems gift codes: each once for each player, and as often as the code allows.</summary>
public static class BrenvikRemoteService
{
    private const string GiftKey = "Gift";

    /// <summary>The player's codes, with commas between them, the oldest first.</summary>
    private const string ConsumedKey = "Gift_Consumed";

    /// <summary>A code of which nobody knows yet whether it was noted as used. Until then it isn't lost.</summary>
    private const string PendingKey = "gift pending";

    /// <summary>Checks a code and notes it as used. Only then the caller gives the player what it brings.</summary>
    /// <param name="callback">Hears once what came of it, and of a success what it brings.</param>
    public static void GetGift(string giftCode, Callback<GiftCodeResult, GiftConfig?> callback)
    {
        if (GamePrefs.ClaimedGiftCode(giftCode))
        {
            callback(GiftCodeResult.Consumed, null);
            return;
        }
        BackendService.GetPlayerRemoteData(ConsumedKey, consumed =>
        {
            bool isConsumed = JsonHelper.SplitItems(consumed, JsonHelper.Separator).Contains(giftCode);
            if (consumed == null)
                callback(GiftCodeResult.Failed, null);
            else if (isConsumed && LocalPrefs.GetString(PendingKey) != giftCode)
                callback(GiftCodeResult.Consumed, null);
            else
                BackendService.GetRemoteConfigData(GiftKey, table => Redeem(giftCode, table, isConsumed ? null : consumed, callback));
        });
    }

    /// <param name="consumed">The player's codes so far; none when this one is among them already, and only its gift is missing.</param>
    private static void Redeem(string giftCode, string? table, string? consumed, Callback<GiftCodeResult, GiftConfig?> callback)
    {
        if (ReadTable(table) is not { } gifts)
            callback(GiftCodeResult.Failed, null);
        else if (gifts.Find(gift => gift.Code == giftCode) is not { } found)
            callback(GiftCodeResult.NotAvailable, null);
        else if (consumed == null)
            Give(found);
        else if (found.LimitTime is not (-1 or > 0))
            callback(GiftCodeResult.ReachedLimit, null);
        else
        {
            LocalPrefs.SetString(PendingKey, giftCode);
            BackendService.SetPlayerRemoteData(ConsumedKey, consumed == "" ? giftCode : $"{consumed}{JsonHelper.Separator}{giftCode}", isNoted =>
            {
                if (!isNoted)
                {
                    callback(GiftCodeResult.Failed, null);
                    return;
                }
                if (found.LimitTime > 0)
                    BackendService.UpdateLimitGiftCode(giftCode);
                Give(found);
            });
        }

        void Give(GiftConfig gift)
        {
            LocalPrefs.DeleteKey(PendingKey);
            callback(GiftCodeResult.Success, gift);
        }
    }

    private static List<GiftConfig>? ReadTable(string? table)
    {
        try
        {
            return table == null ? null : GiftConfig.ReadList(table);
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }
}
