/*
 * Turns what the game wants of its server (sign-in, stored values, rankings, events, commands and
 * gifts) into requests with a path and a JSON body. Most operations let Need judge their arguments
 * and pass its code on with the body, to Get when the reply has to be read, or to Set when only
 * the code matters. The body is built before either of them runs, also for refused arguments, so
 * null collections are replaced by empty ones on the way. Event reports go through Post to
 * _analytics instead. Two operations can send several requests for one call: values of several
 * players under several keys, and the saga ranking.
 */
using System.Text.Json;
using Tesmer;

namespace Brenvik.Server;

// Each operation: what it needs, where it goes, what is sent and how the answer reads.
public sealed partial class BrenvikServer
{
    // Who plays

    public void LoginWithDevice(DeviceInfo deviceInfo, Callback<string?, ErrorCode>? callback) => Get(
        ErrorCode.None, "/LogDEV2",
        new JsonBody().Add("did", deviceInfo.ID).Add("plf", deviceInfo.Platform.ToString()).Add("lan", Stage.Device.Language.ToLanguageType().ToString()),
        ReadID, callback);

    /// <summary>
    /// The reply's text isn't read: on success the caller gets back the id they passed in, unlike
    /// the other sign-ins, which take it from the reply through ReadID.
    /// </summary>
    public void LoginWithUserID(string? userID, Callback<string?, ErrorCode>? callback) =>
        Get(Need(User(userID)), "/LogUID", new JsonBody().Add("uid", userID), _ => userID!, callback);

    public void LoginWithFacebook(string? facebookID, Callback<string?, ErrorCode>? callback) =>
        Get(Need(Facebook(facebookID)), "/LogFB", new JsonBody().Add("fid", facebookID), ReadID, callback);

    /// <summary>
    /// The player's id and the whole Facebook profile go out together, but only the player's id is
    /// checked here.
    /// </summary>
    public void LinkFacebook(string? userID, FacebookInfo facebookInfo, Callback<ErrorCode>? callback) => Set(
        Need(User(userID)), "/BondFB",
        new JsonBody().Add("uid", userID).Add("fid", facebookInfo.ID).Add("fna", facebookInfo.Name).Add("fav", facebookInfo.AvatarURL), callback);

    /// <summary>
    /// The id in the result is the one that was asked for. A name or avatar that the reply leaves
    /// out becomes an empty text, so a profile with gaps is still a success.
    /// </summary>
    public void GetFacebookInfo(string? facebookID, Callback<FacebookInfo?, ErrorCode>? callback) => Get(
        Need(Facebook(facebookID)), "/GetFB", new JsonBody().Add("fid", facebookID),
        reply =>
        {
            Dictionary<string, string> info = Reply.ToDictionary(reply);
            return new FacebookInfo(facebookID!, info.GetValueOrDefault("Name", ""), info.GetValueOrDefault("AvatarURL", ""));
        },
        callback);

    /// <summary>
    /// Entries that aren't valid ids are dropped, so the list can be shorter than the reply, or
    /// empty, without an error code.
    /// </summary>
    public void GetUserIDs(string? deviceID, Callback<List<string>?, ErrorCode>? callback) => Get(
        Need(Device(deviceID)), "/GetUIDs", new JsonBody().Add("did", deviceID), static reply => Reply.ToTexts(reply).FindAll(id => id.IsId()), callback);

    public void GetDeviceValues(string? deviceID, Callback<Dictionary<string, string>?, ErrorCode>? callback) =>
        Get(Need(Device(deviceID)), "/GetDevInfo", new JsonBody().Add("did", deviceID).Add("keys", []), Reply.ToDictionary, callback, LongTimeout);

    /// <summary>
    /// The pairs are written as a JSON object of their own and added with AddJson, since they are
    /// JSON already. Null pairs become _nothing only so that the body can be built; Need refuses
    /// them.
    /// </summary>
    public void SetDeviceValues(string? deviceID, IReadOnlyDictionary<string, string>? keyValues, Callback<ErrorCode>? callback) => Set(
        Need(Device(deviceID), Some(keyValues, ErrorCode.KeyValuesRequired)), "/SetDevInfo",
        new JsonBody().Add("did", deviceID).AddJson("kvs", JsonBody.Of(keyValues ?? _nothing).ToString()), callback);

    // What a player has

    public void GetValue(string? userID, string? key, Callback<string?, ErrorCode>? callback) =>
        Get(Need(User(userID), Key(key)), "/GetUD", new JsonBody().Add("uid", userID).Add("key", key), Reply.Unquote, callback);

    /// <summary>
    /// The keys come as one text, which is written as a single JSON value and not split here. The
    /// overload below takes them one by one and writes an array.
    /// </summary>
    public void GetValues(string? userID, string? keys, Callback<Dictionary<string, string>?, ErrorCode>? callback) =>
        GetValues(Need(User(userID), (!string.IsNullOrEmpty(keys), ErrorCode.KeysRequired)), userID, JsonBody.Write(keys), callback);

    public void GetValues(string? userID, IReadOnlyCollection<string>? keys, Callback<Dictionary<string, string>?, ErrorCode>? callback) =>
        GetValues(Need(User(userID), Some(keys, ErrorCode.KeysRequired)), userID, JsonBody.ToArrayJson(keys ?? []), callback);

    /// <summary>
    /// Sends an empty array of keys. The overload that takes a collection refuses an empty one with
    /// KeysRequired, so asking without keys has to go through this one.
    /// </summary>
    public void GetValues(string? userID, Callback<Dictionary<string, string>?, ErrorCode>? callback) =>
        GetValues(Need(User(userID)), userID, JsonBody.ToArrayJson([]), callback);

    /// <summary>
    /// One key for several players. Each row holds the player's id and a member named after the
    /// key: for the key "Level", a row with id "7" and Level "12" gives values["7"] = "12". When an
    /// id comes twice, the later row stays.
    /// </summary>
    public void GetValues(IReadOnlyCollection<string>? userIDs, string? key, Callback<Dictionary<string, string>?, ErrorCode>? callback) => Get(
        Need(Some(userIDs, ErrorCode.UserIDsRequired), Key(key)), "/GetValues", new JsonBody().Add("uids", userIDs ?? []).Add("key", key),
        reply =>
        {
            var values = new Dictionary<string, string>();
            foreach ((string id, string value) in Reply.ToList(reply, row => (row.GetString("id"), row.GetString(key!))))
                values[id] = value;
            return values;
        },
        callback);

    /// <summary>
    /// Answers several values of several players, by their ids and then by their keys: as many as could be had, with the last failure's code.
    /// </summary>
    public void GetValues(
        IReadOnlyCollection<string>? userIDs, IReadOnlyCollection<string>? keys, Callback<Dictionary<string, Dictionary<string, string>>?, ErrorCode>? callback)
    {
        // Checked here and not left to the single questions: with no keys the loop would ask
        // nothing, and the callback would never be called.
        ErrorCode result = Need(Some(userIDs, ErrorCode.UserIDsRequired), Some(keys, ErrorCode.KeysRequired));
        if (!result.IsNone())
        {
            callback?.Invoke(null, result);
            return;
        }
        var users = new Dictionary<string, Dictionary<string, string>>();
        // Counts all keys before the first question, so that an answer which comes at once can't
        // end the whole too early. Each key must bring exactly one answer, failed or not, or the
        // callback is never reached.
        int pending = keys!.Count;
        foreach (string key in keys)
            GetValues(userIDs, key, (values, code) =>
            {
                foreach ((string id, string value) in values ?? [])
                {
                    users.TryAdd(id, []);
                    users[id][key] = value;
                }
                // A later success doesn't clear a failure. If three keys end with None, a failure
                // and None, the caller gets the values of the first and third together with the
                // failure's code. A player without any value is missing from the result.
                if (!code.IsNone())
                    result = code;
                // Answers may come in any order; whichever is last hands over the shared table.
                if (--pending == 0)
                    callback?.Invoke(users, result);
            });
    }

    public void SetValue(string? userID, string? key, string? value, Callback<ErrorCode>? callback) => Set(
        Need(User(userID), Key(key)), "/SetUD", new JsonBody().Add("uid", userID).Add("key", key).AddJson("val", JsonBody.Write(value)), callback);

    /// <summary>
    /// Sends only the pairs whose keys are listed. With the keys A and B and values for B and C,
    /// only B goes out. A listed key without a value is skipped silently, and if none match, the
    /// request carries no pairs and still isn't refused here.
    /// </summary>
    public void SetValues(
        string? userID, IReadOnlyDictionary<string, string>? keyValues, IReadOnlyCollection<string>? keys, Callback<ErrorCode>? callback) => SetValues(
        Need(User(userID), Some(keyValues, ErrorCode.KeyValuesRequired), Some(keys, ErrorCode.KeysRequired)), userID,
        (keys ?? []).Where(key => keyValues?.ContainsKey(key) == true).Select(key => KeyValuePair.Create(key, keyValues![key])), callback);

    public void SetValues(string? userID, IReadOnlyDictionary<string, string>? keyValues, Callback<ErrorCode>? callback) =>
        SetValues(Need(User(userID), Some(keyValues, ErrorCode.KeyValuesRequired)), userID, keyValues ?? _nothing, callback);

    public void DeleteKey(string? userID, string? key, Callback<ErrorCode>? callback) =>
        Set(Need(User(userID), Key(key)), "/DelKey", new JsonBody().Add("uid", userID).Add("key", key), callback);

    public void DeleteKeys(string? userID, IReadOnlyCollection<string>? keys, Callback<ErrorCode>? callback) =>
        Set(Need(User(userID), Some(keys, ErrorCode.KeysRequired)), "/DelKeys", new JsonBody().Add("uid", userID).Add("keys", keys ?? []), callback);

    public void DeleteAllKeys(string? userID, Callback<ErrorCode>? callback) =>
        Set(Need(User(userID)), "/Reset", new JsonBody().Add("uid", userID), callback);

    // Rankings

    public void UpdateCountry(string? userID, string? country, Callback<ErrorCode>? callback) => Set(
        Need(User(userID), (!string.IsNullOrEmpty(country), ErrorCode.CountryRequired)), "/SetNation",
        new JsonBody().Add("uid", userID).Add("nation", country), callback);

    /// <summary>
    /// Both numbers must be above zero: level 3 with 0 stars is refused as InvalidValue.
    /// </summary>
    public void UpdateSagaRanking(string? userID, int maxLevel, int totalStars, Callback<ErrorCode>? callback) => Set(
        Need(User(userID), (maxLevel > 0 && totalStars > 0, ErrorCode.InvalidValue)), "/UpdateSR",
        new JsonBody().Add("uid", userID).Add("mlv", maxLevel).Add("sta", totalStars), callback);

    /// <summary>
    /// Answers the best players and those around this one. The refusal and the body are made once
    /// and serve both attempts, so the second question is the same as the first.
    /// </summary>
    public void GetSagaRanking(
        string? userID, RankZone zone, int top, int around, Callback<List<SagaRankingResult>?, List<SagaRankingResult>?, ErrorCode>? callback)
    {
        ErrorCode refused = Need(User(userID), (top > 0 && around > 0, ErrorCode.InvalidValue));
        JsonBody body = new JsonBody().Add("uid", userID).Add("zne", (int)zone).Add("top", top).Add("ard", around);
        // A second attempt needs all three: the code CountryNotFound, the local zone, and a
        // country known on this machine. Everything else goes to the caller as it came.
        Ask((lists, code) =>
        {
            // The server doesn't know whose neighbours are meant: it is told, and asked once more.
            if (code == ErrorCode.CountryNotFound && zone == RankZone.Local && UserLocalData.GetCountry(userID!) is { Length: > 0 } country)
                UpdateCountry(userID, country, updated =>
                {
                    // The second question answers straight to Answer and not through this check,
                    // so another CountryNotFound can't start a circle. If the country can't be
                    // set, the caller hears the ranking's first code, not that of the update.
                    if (updated.IsNone())
                        Ask(Answer);
                    else
                        Answer(null, code);
                });
            else
                Answer(lists, code);
        });

        void Ask(Callback<Ranking?, ErrorCode> then) => Get(refused, "/GetSR", body, Ranking.Read, then, RemoteConfig.RankingTimeout);

        // Lists that are missing because of a failure reach the caller as null, while an empty
        // list means that the server named nobody.
        void Answer(Ranking? lists, ErrorCode code) => callback?.Invoke(lists?.Tops, lists?.Arounds, code);
    }

    /// <summary>
    /// Rows without a valid id are left out, so there may be fewer results than ids asked for;
    /// match them by UserID and not by position.
    /// </summary>
    public void GetRankingUserDatas(IReadOnlyCollection<string>? userIDs, Callback<List<RankingUserData>?, ErrorCode>? callback) => Get(
        Need(Some(userIDs, ErrorCode.UserIDsRequired)), "/GetSRUD", new JsonBody().Add("uids", userIDs ?? []),
        static reply => Reply.ToList(reply, RankingUserData.Read).FindAll(user => user.UserID.IsId()), callback, RemoteConfig.RankingTimeout);

    // Reports and commands

    public void PostEvent(string json, Callback<ErrorCode>? callback) => Post("/PostEvent3", json, callback);

    public void RepostEvent(string json, Callback<ErrorCode>? callback) => Post("/RePostEvent3", json, callback);

    public void GetCommands(string? userID, Callback<List<RemoteCommandData>?, ErrorCode>? callback) => Get(
        Need(User(userID)), "/GetCMDs", new JsonBody().Add("uid", userID),
        static reply => Reply.ToList(
            reply, static row => new RemoteCommandData(row.GetString("cid"), row.GetString("cmd"), row.GetString("title"), row.GetString("msg"))),
        callback);

    public void SetCommandExecuted(string? commandID, Callback<ErrorCode>? callback) =>
        Set(ErrorCode.None, "/SetCmdExec", new JsonBody().Add("cid", commandID), callback);

    // Gifts

    public void GetFreeGifts(Callback<List<GiftData>?, ErrorCode>? callback) => Get(
        ErrorCode.None, "/GetFreeGifts", null,
        static reply => Reply.ToList(
            reply,
            static row => new GiftData(row.GetString("giftCode"), row.GetString("title"), row.GetString("msg"), row.GetString("rewards"), row.GetString("conditions"))),
        callback);

    /// <summary>
    /// The reply is read as a flat table of texts, and the numbers are converted from it
    /// afterwards.
    /// </summary>
    public void GetGift(string? code, Callback<Gift?, ErrorCode>? callback) => Get(
        Need((!string.IsNullOrEmpty(code), ErrorCode.GiftCodeRequired)), "/GetGift", new JsonBody().Add("giftCode", code),
        reply =>
        {
            Dictionary<string, string> gift = Reply.ToDictionary(reply);
            // A member that is missing reads as an empty text, so a reply with gaps still makes a
            // gift.
            string Read(string name) => gift.GetValueOrDefault(name, "");
            // The code that was asked for steps in only when the reply has no giftCode at all; an
            // empty one is taken as it is. State is a plain cast, so a number that GiftState
            // doesn't name passes through.
            return new Gift(gift.GetValueOrDefault("giftCode", code!))
            {
                Title = Read("title"),
                Message = Read("msg"),
                Rewards = Read("rewards"),
                Conditions = Read("conditions"),
                Limit = Read("limit").ToInt(0),
                Redeemed = Read("redeemed").ToInt(0),
                State = (GiftState)Read("state").ToInt(0),
                CreatedTime = Read("createdAt").ToDateTime2(),
            };
        },
        callback);

    public void RedeemGift(string? code, Callback<ErrorCode>? callback) =>
        Set(ErrorCode.None, "/RedeemGift", new JsonBody().Add("giftCode", code), callback);

    // What they have in common

    private static readonly Dictionary<string, string> _nothing = [];

    /// <summary>
    /// The overloads for one player meet here. The keys must be finished JSON by now, as they go
    /// into the body through AddJson.
    /// </summary>
    private void GetValues(ErrorCode refused, string? userID, string keys, Callback<Dictionary<string, string>?, ErrorCode>? callback) =>
        Get(refused, "/GetUDs", new JsonBody().Add("uid", userID).AddJson("keys", keys), Reply.ToDictionary, callback);

    /// <summary>
    /// Both overloads of SetValues end here. The pairs are gone through while the body is built,
    /// before a refusal takes effect, so they must not be null.
    /// </summary>
    private void SetValues(ErrorCode refused, string? userID, IEnumerable<KeyValuePair<string, string>> keyValues, Callback<ErrorCode>? callback) =>
        Set(refused, "/SetUDs2", new JsonBody().Add("uid", userID).AddJson("kvs", JsonBody.Of(keyValues).ToString()), callback);

    /// <summary>
    /// The caller's JSON is sent as it stands, without a JsonBody or a check by Need. Only the code
    /// is passed on; the reply's text is dropped.
    /// </summary>
    private void Post(string path, string json, Callback<ErrorCode>? callback) =>
        Send(_analytics, path, json, LongTimeout, (_, code) => callback?.Invoke(code));

    /// <summary>An id that is none means that somebody else has answered.</summary>
    private static string ReadID(string reply) => Reply.Unquote(reply).Trim() is var id && id.IsId() && id != "null" ? id : throw new JsonException("no id");

    private static (bool, ErrorCode) Facebook(string? id) => (!string.IsNullOrEmpty(id), ErrorCode.FacebookIDRequired);

    private static (bool, ErrorCode) Device(string? id) => (!string.IsNullOrEmpty(id), ErrorCode.DeviceIDRequired);

    /// <summary>
    /// Null and empty are refused alike, since a comparison with a null count is false.
    /// </summary>
    private static (bool, ErrorCode) Some<T>(IReadOnlyCollection<T>? items, ErrorCode missing) => (items?.Count > 0, missing);

    private sealed record Ranking(List<SagaRankingResult> Tops, List<SagaRankingResult> Arounds)
    {
        /// <summary>
        /// Takes both lists from one reply, under TOP and AR. They are read in full before the
        /// document is disposed, as its elements can't be used after that.
        /// </summary>
        public static Ranking Read(string reply)
        {
            using JsonDocument lists = JsonDocument.Parse(reply);
            return new Ranking(ReadList("TOP"), ReadList("AR"));

            // A missing list is empty: a reply with only TOP gives no neighbours and no error. A
            // reply that isn't an object, such as a bare array, throws JsonException, so it can't
            // pass for an empty ranking.
            List<SagaRankingResult> ReadList(string name) => lists.RootElement.ValueKind == JsonValueKind.Object
                ? lists.RootElement.TryGetProperty(name, out JsonElement list) ? Reply.ToList(list, SagaRankingResult.Read) : []
                : throw new JsonException("no object");
        }
    }
}
