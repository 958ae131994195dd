using Brenvik;
using Brenvik.Server;

namespace Tesmer;

/// <summary>
/// The page of the best players: all of them, or those of the player's country. What was last seen is there at once, the server's answer takes its
/// place.
/// </summary>
public sealed partial class PopupRanking : BasePageMainMenu, IRanking
{
    private const float FadeTime = 0.15f;

    /// <summary>By their zones; none before they were fetched.</summary>
    private readonly List<SagaRankingResult>?[] _places = new List<SagaRankingResult>?[2];

    /// <summary>By their zones: whether they are being fetched.</summary>
    private readonly bool[] _underWay = new bool[2];

    private CanvasGroup _waiting = null!;

    /// <summary>The whole board, once nothing came.</summary>
    private CommonButton _tryAgain = null!;

    private RankZone _zone;

    /// <summary>Nothing could be shown for want of a connection.</summary>
    private bool _isOffline;

    public override void OnShowPage()
    {
        base.OnShowPage();
        if (!GamePrefs.IsNameChanged)
            PanelHelper.ShowInputUserName(() => ShowZone(_zone), 0, null);
    }

    protected override StageObject? GetContent(int index) => null;

    protected override void OnTabChanged(int index) => ShowZone((RankZone)index);

    protected override void OnCreate()
    {
        _waiting = View["waiting"].Add<CanvasGroup>();
        _tryAgain = View.Button("waiting", () => ShowZone(_zone));
        _tryAgain.Swell = 1;
        BuildList();
        base.OnCreate();
        Manager.onApplicationResume += OnResume;
    }

    protected override void OnGone()
    {
        Manager.onApplicationResume -= OnResume;
        ServerHelper.ClearGetRankingUserDataCallbacks();
    }

    private void OnResume()
    {
        if (_isOffline)
            ShowZone(_zone);
    }

    private void ShowZone(RankZone zone)
    {
        (_zone, _isOffline) = (zone, false);
        if (_places[(int)zone] is { } places)
        {
            ShowPlaces(places);
            return;
        }
        ShowWaiting(TextID.Text_Wait_A_Moment, isUnderWay: true);
        // Others see the name: first the player chooses one.
        if (!GamePrefs.IsNameChanged || _underWay[(int)zone])
            return;
        _underWay[(int)zone] = true;
        ServerHelper.GetLastSagaRanking(zone, (tops, arounds) => Take(zone, tops, arounds));
        // Who had no connection at the start may have one now.
        ServerHelper.Init(() => ServerHelper.GetSagaRanking(zone, Configs.TopRanking, Configs.AroundRanking, (tops, arounds) =>
        {
            _underWay[(int)zone] = false;
            if (Object.Exists() && !Take(zone, tops, arounds) && _places[(int)zone] == null && zone == _zone)
                Helper.CheckInternetConnection(TellWhyNot);
        }));
    }

    /// <returns>Whether there was anything to take.</returns>
    private bool Take(RankZone zone, List<SagaRankingResult>? tops, List<SagaRankingResult>? arounds)
    {
        if (tops is not { Count: > 0 })
            return false;
        List<SagaRankingResult> places = [.. tops, .. arounds ?? []];
        bool isNews = _places[(int)zone]?.SequenceEqual(places) != true;
        _places[(int)zone] = places;
        if (zone == _zone && isNews)
            ShowPlaces(places);
        else if (zone == _zone)
            RenewNames();
        return true;
    }

    private void TellWhyNot(bool isOnline)
    {
        if (!Object.Exists() || _places[(int)_zone] != null)
            return;
        _isOffline = !isOnline;
        ShowWaiting(isOnline ? TextID.Message_Request_Timeout : TextID.Message_No_Internet, isUnderWay: false);
    }

    /// <summary>Covers the list while there is nothing on it.</summary>
    private void ShowWaiting(TextID message, bool isUnderWay)
    {
        Tween.Kill(_waiting.Object);
        _waiting.Object.SetActive(true);
        _waiting.Alpha = 1;
        View["waiting wheel"].SetActive(isUnderWay);
        _tryAgain.Interactable = !isUnderWay;
        View.SetText("waiting message", message);
        View["row"].SetActive(false);
    }

    private void HideWaiting() =>
        Tween.Value(_waiting, _waiting.Alpha, 0, FadeTime, alpha => _waiting.Alpha = alpha).OnComplete(() => _waiting.Object.SetActive(false));
}
