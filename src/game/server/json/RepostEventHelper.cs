using Tesmer;

namespace Brenvik.Server;

/// <summary>
/// Sends reports again that didn't arrive, one after the other, and waits longer after each failure. What happened before anybody had
/// signed in waits for the first player.
/// </summary>
internal static class RepostEventHelper
{
    // Seconds
    private const float RepostDelay = 0;
    private const float RepostDelayStep = 3;
    private const float RepostMaxDelay = 15;
    private const float RepostTimeoutDelayStep = 10;
    private const float RepostTimeoutMaxDelay = 60;

    /// <summary>What the server has refused so often it will never take: all others would wait behind it.</summary>
    private const int MostRefusals = 5;

    private const string Kind = "event";
    private const string UserStart = "{\"uid\":";

    private static float _repostDelay;
    private static float _repostDelayTime;
    private static int _refusals;
    private static bool _isReposting;

    static RepostEventHelper() => Stage.Closed += static () =>
    {
        _repostDelay = RepostDelay;
        _repostDelayTime = 0;
        _refusals = 0;
        _isReposting = false;
    };

    public static void Init()
    {
        Manager.onUpdate += Update;
        InternetChecker.onConnectionChanged += OnConnectionChanged;
    }

    /// <summary>A fresh report didn't arrive.</summary>
    /// <param name="json">An object: the code becomes its last member.</param>
    public static void OnPostEventFailed(string json, ErrorCode errorCode)
    {
        if (Unsent.Get(Kind).Count == 0)
            (_repostDelay, _repostDelayTime) = (RepostDelay, 0);
        Unsent.Add(Kind, Mark(json, errorCode));
    }

    /// <summary>A fresh report is on its way. One that is still there when the game ends got no answer in time.</summary>
    /// <returns>What to settle with the answer.</returns>
    public static Unsent.Item OnPostEvent(string json) => Unsent.Expect(Kind, Mark(json, ErrorCode.RequestTimeout));

    /// <summary>The server takes reports again.</summary>
    public static void OnPostEventSuccess()
    {
        if (Unsent.Get(Kind).Count == 0)
            return;
        _repostDelay = RepostDelay;
        if (!_isReposting)
            _repostDelayTime = MathF.Min(_repostDelayTime, _repostDelay);
    }

    public static void OnLoginSuccess(string userID)
    {
        foreach (Unsent.Item item in Unsent.Get(Kind))
            if (!item.Text.StartsWith(UserStart, StringComparison.Ordinal))
                Unsent.Rewrite(item, $"{UserStart}{JsonBody.Quote(userID)},{item.Text[1..]}");
    }

    private static void OnConnectionChanged()
    {
        if (InternetChecker.HasConnection)
            _repostDelayTime = 0;
    }

    private static void Update()
    {
        if (_isReposting || Unsent.Get(Kind) is not [Unsent.Item first, ..])
            return;
        _repostDelayTime -= Stage.Time.Delta;
        if (_repostDelayTime >= 0)
            return;
        if (!first.Text.StartsWith(UserStart, StringComparison.Ordinal))
        {
            _repostDelayTime = _repostDelay;
            return;
        }
        Send(first);
    }

    private static void Send(Unsent.Item item)
    {
        _isReposting = true;
        ServerHelper.RepostEvent(item.Text, code =>
        {
            _isReposting = false;
            _refusals = IsRefusal(code) ? _refusals + 1 : 0;
            if (code.IsNone() || _refusals >= MostRefusals)
            {
                Unsent.Remove(Kind, [item]);
                (_repostDelay, _refusals) = (RepostDelay, 0);
            }
            else
            {
                _repostDelay = code.IsTimeout()
                    ? MathF.Min(_repostDelay + RepostTimeoutDelayStep, RepostTimeoutMaxDelay)
                    : MathF.Min(_repostDelay + RepostDelayStep, RepostMaxDelay);
            }
            _repostDelayTime = _repostDelay;
        });
    }

    private static string Mark(string json, ErrorCode errorCode) => $"{json[..^1]},\"err\":{((int)errorCode).ToText()}}}";

    /// <summary>Whether the server has read it and doesn't want it.</summary>
    private static bool IsRefusal(ErrorCode code) =>
        !code.IsNone() && (!code.IsHttpError() || (int)code is >= 400 and < 500 && !code.IsTimeout() && code != ErrorCode.TooManyRequests);
}
