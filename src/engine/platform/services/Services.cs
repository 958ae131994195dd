namespace TootleTown.Engine;

/// <summary>What others do for the game. As long as nobody puts a real service here, each answers that it is not to be had.</summary>
/// <remarks>
/// All answers come on the main thread, in a later frame than the question. A stand-in gives each of its answers through
/// <see cref="Answer"/>: then tests and journeys can let its service refuse, be late or stay silent.
/// </remarks>
public sealed class Services
{
    /// <summary>How long a late answer takes.</summary>
    public const float LateSeconds = 30;

    private static readonly NoService _none = new();

    private readonly Dictionary<OutsideService, AnswerMode> _modes = [];
    private readonly List<(float Time, Action Give)> _late = [];
    private int _underWay;

    public IStore Store { get; set; } = _none;

    public IAds Ads { get; set; } = _none;

    public IAccount Account { get; set; } = _none;

    public ICloudSaves CloudSaves { get; set; } = _none;

    public INotifications Notifications { get; set; } = _none;

    public IAnalytics Analytics { get; set; } = _none;

    public ISocial Social { get; set; } = _none;

    public ISettings Settings { get; set; } = _none;

    /// <summary>Whether anybody sells.</summary>
    public bool HasStore => Store != _none;

    public bool HasAds => Ads != _none;

    public bool HasNotifications => Notifications != _none;

    public bool HasSettings => Settings != _none;

    /// <summary>Whether there is a place for saved games that the player's other machines reach.</summary>
    public bool HasCloud => CloudSaves != _none && Account != _none;

    /// <summary>How the stand-in of a service answers from now on.</summary>
    public AnswerMode this[OutsideService service]
    {
        get => _modes.GetValueOrDefault(service);
        set => _modes[service] = value;
    }

    /// <summary>Lets the stand-in of a service answer as it was told to.</summary>
    /// <param name="give">Gives the answer, in a later frame: true to do what was asked, false to refuse. It may never be called.</param>
    public void Answer(OutsideService service, Action<bool> give)
    {
        switch (this[service])
        {
            case AnswerMode.Yes:
                Stage.Post(() => give(true));
                break;
            case AnswerMode.No:
                Stage.Post(() => give(false));
                break;
            case AnswerMode.Late:
                _late.Add((Stage.Time.UnscaledNow + LateSeconds, () => give(true)));
                break;
        }
    }

    /// <summary>Whether work in the background is still under way.</summary>
    internal bool Waiting => _underWay > 0;

    /// <summary>Lets what is under way come to its end while no frame goes by any more: the program is about to end.</summary>
    /// <param name="longest">Less than nothing is left to who has waited too long before.</param>
    public void Settle(TimeSpan longest) =>
        SpinWait.SpinUntil(() => !Stage.RunPosted() && !Waiting, longest > TimeSpan.Zero ? longest : TimeSpan.Zero);

    /// <summary>Does something slow in the background, and tells what came of it in a later frame.</summary>
    public void Work<T>(Func<T> work, Action<T> then)
    {
        _underWay++;
        _ = Task.Run(() =>
        {
            T? result = default;
            bool isDone = Stage.Try(() => { result = work(); });
            Stage.Post(() =>
            {
                _underWay--;
                if (isDone && Stage.Services == this)
                    then(result!);
            });
        });
    }

    /// <summary>Gives the late answers that are due. Called in each frame.</summary>
    internal void Update()
    {
        while (_late.Count > 0 && _late[0].Time <= Stage.Time.UnscaledNow)
        {
            Action give = _late[0].Give;
            _late.RemoveAt(0);
            Stage.Guard(give);
        }
    }
}
