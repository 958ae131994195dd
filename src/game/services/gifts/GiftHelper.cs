using Brenvik.Server;
using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>
/// Gives what our server has for everybody. Rewards are written as commands are, by a number and an amount: "0_100,5_1" are 100 coins and a
/// rainbow bus. Conditions have the same form, and all of them must hold: "2_50" is for players who have reached level 50.
/// </summary>
public static class GiftHelper
{
    private const char RewardSeparator = ',';
    private const char ParamSeparator = '_';

    /// <summary>What each number of a reward stands for.</summary>
    private static readonly ItemType[] _rewards =
    [
        ItemType.Coin, ItemType.Live, ItemType.UnlimitedLive, ItemType.Ticket, ItemType.BrainOutTicket, ItemType.Joker, ItemType.Clown, ItemType.PoliceCar,
        ItemType.ChangeCar, ItemType.NextCar, ItemType.AddMoves, ItemType.DoubleMana, ItemType.EventItem,
    ];

    /// <summary>The same for conditions: the kind of system, the oldest version of the game, and the lowest level.</summary>
    private static readonly Func<string, bool>[] _conditions =
    [
        static value => value.ToInt(-1) == (int)Stage.Device.Platform,
        static value => Version.TryParse(value, out Version? oldest) && Version.Parse(Stage.Device.AppVersion) >= oldest,
        static value => GamePrefs.MaxLevel >= value.ToInt(0),
    ];

    /// <summary>Gives the player all gifts that are new to them.</summary>
    /// <param name="callback">Called when they have taken them, or at once when there are none.</param>
    public static void GetFreeGifts(Callback callback)
    {
        if (RemoteConfig.RemoteGiftEnabled)
            Manager.Instance.StartRoutine(Claim(callback));
        else
            callback();
    }

    private static IEnumerator<Wait?> Claim(Callback callback)
    {
        List<GiftData> gifts = [];
        PanelHelper.StartWaiting(useIcon: true);
        yield return For(done => ServerHelper.Server.GetFreeGifts((found, _) =>
        {
            gifts = found ?? [];
            done();
        }));
        PanelHelper.StopWaiting();
        foreach (GiftData gift in gifts)
        {
            List<ItemData> items = ParseGifts(gift.Rewards);
            if (!gift.Code.IsId() || GamePrefs.ClaimedGiftCode(gift.Code) || !items.Exists(PanelReward.IsOfUse) || !Split(gift.Conditions).All(Holds))
                continue;
            yield return For(done => PanelHelper.ShowServerMessage(gift.Title, gift.Message, "Claim", done));
            GamePrefs.AddClaimedGiftCode(gift.Code);
            AnalyticsManager.LogGetItems(items, GetFromType.GiftCodeRewards);
            Wait taken = For(done => PanelHelper.ShowReward(items, done));
            // What isn't on the disk is to come again.
            if (GameDataManager.SaveLocal())
                ServerHelper.Server.RedeemGift(gift.Code, null);
            yield return taken;
        }
        callback();
    }

    private static List<ItemData> ParseGifts(string rewards) =>
        [.. Split(rewards).Where(static reward => reward.Type < _rewards.Length).Select(static reward => new ItemData(_rewards[reward.Type], reward.Value.ToInt(0)))];

    /// <summary>One that we don't know yet belongs to a newer game.</summary>
    private static bool Holds((int Type, string Value) condition) => condition.Type < _conditions.Length && _conditions[condition.Type](condition.Value);

    private static IEnumerable<(int Type, string Value)> Split(string text) =>
        from part in text.Split(RewardSeparator, StringSplitOptions.RemoveEmptyEntries)
        let words = part.Split(ParamSeparator, 2)
        let type = words[0].ToInt(0)
        where type >= 0
        select (type, words.ElementAtOrDefault(1) ?? "");
}
