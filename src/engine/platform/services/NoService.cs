/*
 * Fills each slot of Services until something else is set there, so callers need no null checks.
 * One instance is shared by all slots, and Services compares with it by reference to tell whether
 * there is a store, ads or a cloud; it keeps no state. Callbacks go through Stage.Post, so callers
 * run on before they hear the answer; only Check calls back at once.
 */
namespace TootleTown.Engine;

/// <summary>Stands in for services that this machine does not have: nothing is sold, shown, known or kept.</summary>
internal sealed class NoService : IStore, IAds, IAccount, ICloudSaves, INotifications, IAnalytics, ISocial, ISettings
{
    public string? UserId => null;

    public string? PriceOf(string product) => null;

    /// <summary>
    /// Null means that nothing was bought, so no purchase number ever needs Confirm.
    /// </summary>
    public void Buy(string product, Action<string?> then) => Stage.Post(() => then(null));

    public void Load(AdKind kind, Action<AdError?> then) => Stage.Post(() => then(AdError.None));

    public bool IsLoaded(AdKind kind) => false;

    public void Show(AdKind kind, Action<bool> then) => Stage.Post(() => then(false));

    public void SignIn(Action<bool> then) => Stage.Post(() => then(false));

    public void Load(string name, Action<bool, byte[]?> then) => Stage.Post(() => then(false, null));

    public void Save(string name, byte[] content, Action<bool> then) => Stage.Post(() => then(false));

    public bool Open(IReadOnlyList<ReminderChannel> channels) => false;

    public bool Plan(Reminder reminder) => false;

    public void Cancel(int number)
    {
    }

    public void CancelAll()
    {
    }

    // Whoever reports something is never told that nobody listens.

    public void Check(Action<string?> then) => then(null);

    public void SetUser(string id)
    {
    }

    public void Collect(TimeSpan session)
    {
    }

    public void Log(string name)
    {
    }

    public void Log(string name, IReadOnlyDictionary<string, object> values)
    {
    }

    public bool IsSignedIn => false;

    /// <summary>
    /// The reason must not be empty: that would mean the player had changed their mind.
    /// </summary>
    public void SignIn(Action<bool, string> then) => Stage.Post(() => then(false, "there is no social network"));

    public void SignOut()
    {
    }

    /// <summary>
    /// The text in first place marks failure; the empty number and name only fill their places.
    /// </summary>
    public void GetProfile(Action<string, string, string> then) => Stage.Post(() => then("nobody is signed in", "", ""));

    public void GetPicture(int size, Action<byte[]?> then) => Stage.Post(() => then(null));

    public void Fetch(Action<bool> then) => Stage.Post(() => then(false));

    public string? GetValue(string key) => null;
}
