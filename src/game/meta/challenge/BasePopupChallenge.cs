namespace Tesmer;

/// <summary>What the map of the present challenge is shown on: it counts the run down, and tells in a bubble what is in a chest.</summary>
public abstract class BasePopupChallenge : BasePopupHasTitle
{
    private ChallengeBehaviour? _map;
    private ViewRewards _tip = null!;

    /// <summary>Shows the map as the player knows it.</summary>
    protected void ShowMap()
    {
        if (_map == null)
        {
            _map = ChallengeBehaviour.Create(View["map place"].Transform);
            _map.OnViewReward = (stage, place, isLeft) => _tip.OnViewReward(place, RushManager.GetFreeReward(stage), stage, isLeft);
        }
        _map.OnShowSaga();
        OnShowMap(RushManager.ChallengeType);
    }

    /// <summary>Shows on it what has happened since.</summary>
    protected void ShowNews() => _map?.OnJumpAvatar();

    protected virtual void OnShowMap(ChallengeType type)
    {
    }

    protected override void OnCreate()
    {
        View["countdown"].Add<TextEventCooldown>();
        _tip = Object.Add<ViewRewards>(tip => tip.View = View);
        Messenger.AddListener(EventID.NewRewardRushAppear, OnStartRush);
        Messenger.AddListener(EventID.RewardRushEnd, OnRushEnded);
    }

    protected override void OnGone()
    {
        Messenger.RemoveListener(EventID.NewRewardRushAppear, OnStartRush);
        Messenger.RemoveListener(EventID.RewardRushEnd, OnRushEnded);
    }

    /// <summary>The next run has another road.</summary>
    private void OnStartRush()
    {
        _map?.Object.Destroy();
        _map = null;
        if (Running)
            ShowMap();
    }

    private void OnRushEnded()
    {
        if (Running)
            _map?.OnShowSaga();
    }
}
