using System.Text;
using Calvenor.Backend;

namespace Tesmer;

/// <summary>
/// The copy of the player's record that their other machines reach. Each question ends, also when the service stays silent. After a
/// failed try to sign in, ever more starts of the game do without one.
/// </summary>
public static class CloudHelper
{
    private const string Filename = "SavedGame";

    /// <summary>Seconds for an answer, unless the caller says otherwise.</summary>
    private const float AnswerTimeout = 10;

    private const int CloudInitSkipStart = 5;
    private const int CloudInitSkipStep = 10;
    private const string KeyCloudAuthenticateFailed = "ch1";
    private const string KeyCloudInitSkipMax = "ch2";
    private const string KeyCloudInitSkipCount = "ch3";

    private static bool _isBusy;
    private static string _stored = "";

    static CloudHelper() => Stage.Closed += static () => (_isBusy, _stored, Copy) = (false, "", null);

    /// <summary>Whether the player has such a place at all.</summary>
    public static bool CloudSupported => Stage.Services.HasCloud;

    /// <summary>Whether it is a folder of the player's, or the like: there is nobody else in it.</summary>
    public static bool IsPlayersOwn => Stage.Services.Account.IsPlayersOwn;

    public static bool Authenticated => CloudSupported && Stage.Services.Account.UserId != null;

    public static bool Loaded => Copy != null;

    /// <summary>The values of the copy, once it is loaded. What is changed here goes out with <see cref="Save"/>.</summary>
    public static KeyValueList? Copy { get; private set; }

    /// <summary>Whether the copy is safe in its place, with all that it has got here.</summary>
    public static bool IsStored => Copy?.Serialize() == _stored;

    /// <summary>The name that the service has for the player; empty when it has none.</summary>
    public static string UserID => Stage.Services.Account.UserId ?? "";

    /// <summary>Whether this start of the game should try to sign in by itself.</summary>
    public static bool CheckInit()
    {
        if (!CloudSupported)
            return false;
        if (IsPlayersOwn || !LocalPrefs.GetBool(KeyCloudAuthenticateFailed))
            return true;
        int max = LocalPrefs.GetInt(KeyCloudInitSkipMax, CloudInitSkipStart);
        int count = LocalPrefs.GetInt(KeyCloudInitSkipCount);
        if (count < max)
        {
            LocalPrefs.SetInt(KeyCloudInitSkipCount, count + 1);
            return false;
        }
        LocalPrefs.SetInt(KeyCloudInitSkipMax, max + CloudInitSkipStep);
        LocalPrefs.SetInt(KeyCloudInitSkipCount, 0);
        return true;
    }

    /// <param name="timeout">In seconds; 0 or less for the usual time.</param>
    public static void Authenticate(Callback<AuthenticateResult>? callback, float timeout)
    {
        if (Authenticated || !CloudSupported)
        {
            callback?.Invoke(Authenticated ? AuthenticateResult.Success : AuthenticateResult.Failed);
            return;
        }
        Manager.Ask<AuthenticateResult>(
            answer => Stage.Services.Account.SignIn(signedIn => answer(signedIn ? AuthenticateResult.Success : AuthenticateResult.Failed)),
            result =>
            {
                Remember(result);
                callback?.Invoke(result);
            },
            AuthenticateResult.RequestTimeout, timeout > 0 ? timeout : AnswerTimeout);
    }

    /// <summary>Fetches the copy anew. While one is on its way, here or there, another call fails at once.</summary>
    public static void Load(Callback<bool>? callback)
    {
        if (_isBusy || !CloudSupported)
        {
            callback?.Invoke(false);
            return;
        }
        _isBusy = true;
        Manager.Ask<(bool Found, byte[]? Content)>(
            answer => Stage.Services.CloudSaves.Load(Filename, (found, content) => answer((found, content))),
            copy =>
            {
                _isBusy = false;
                _stored = Encoding.UTF8.GetString(copy.Content ?? []);
                Copy = copy.Found ? KeyValueList.Deserialize(WithoutCutValue(_stored)) : null;
                callback?.Invoke(copy.Found);
            },
            (false, null), AnswerTimeout);
    }

    /// <summary>Stores the copy if it has changed.</summary>
    /// <param name="callback">Hears whether it is safe there.</param>
    public static void Save(Callback<bool>? callback = null)
    {
        string text = Copy?.Serialize() ?? _stored;
        if (text == _stored)
        {
            callback?.Invoke(true);
            return;
        }
        _isBusy = true;
        Manager.Ask<bool>(
            answer => Stage.Services.CloudSaves.Save(Filename, Encoding.UTF8.GetBytes(text), new Action<bool>(answer)),
            kept =>
            {
                _isBusy = false;
                if (kept)
                    _stored = text;
                callback?.Invoke(kept);
            },
            false, AnswerTimeout);
    }

    public static string GetString(string key, string defaultValue) => Copy?.GetString(key, defaultValue) ?? defaultValue;

    public static bool IsSuccess(this AuthenticateResult result) => result == AuthenticateResult.Success;

    /// <summary>Of a copy that was cut on its way, the last number may be a part of what it was. Zeros stand where a system failed to write.</summary>
    private static string WithoutCutValue(string text)
    {
        text = text.Split('\0', 2)[0];
        return text.EndsWith(']') ? text : text[..(text.LastIndexOf(',') + 1)];
    }

    private static void Remember(AuthenticateResult result)
    {
        if (result.IsSuccess())
        {
            LocalPrefs.DeleteKey(KeyCloudAuthenticateFailed);
            LocalPrefs.DeleteKey(KeyCloudInitSkipMax);
            LocalPrefs.DeleteKey(KeyCloudInitSkipCount);
            // Gift codes are the account's, too. Nobody waits for that.
            BackendService.Login(static _ => { });
            return;
        }
        LocalPrefs.SetBool(KeyCloudAuthenticateFailed, true);
        LocalPrefs.SetInt(KeyCloudInitSkipCount, 1);
    }
}
