using Brenvik;

namespace Tesmer;

/// <summary>What the map of the present challenge is shown on: it counts the run down, and tells in a bubble what is in a chest.</summary>
public abstract class BasePopupChallenge : BasePopupHasTitle
{
    /// <summary>From one gift in the bubble to the next, and how far the bubble stays from the edge of the view.</summary>
    private const float GiftStep = 152, TipMargin = 16;

    private ChallengeBehaviour? _map;
    private TimeCountdown2 _countdown = null!;
    private PunchScaleAnimation _tip = null!;
    private ItemsCreator _gifts = null!;
    private float _tipWidth;

    /// <summary>Shows the map as the player knows it.</summary>
    protected void ShowMap()
    {
        if (_map == null)
        {
            _map = ChallengeBehaviour.Create(View["map place"].Transform);
            _map.OnViewReward = OnViewReward;
        }
        _map.OnShowSaga();
        _countdown.FinishTime = RushManager.EndTime;
        OnShowMap(RushManager.ChallengeType);
    }

    /// <summary>Shows on it what has happened since.</summary>
    protected void ShowNews() => _map?.OnJumpAvatar();

    protected virtual void OnShowMap(ChallengeType type)
    {
    }

    protected override void OnCreate()
    {
        _countdown = View["countdown"].Add<TimeCountdown2>();
        _countdown.TextCooldown = View["countdown"].GetOrAdd<SetupText>();
        _tipWidth = View["tip"].Rect.Width;
        _gifts = View.Items("item", new Vector2(GiftStep, 0));
        _tip = Object.Add<PunchScaleAnimation>();
        _tip.Target = View["tip"];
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

    private void OnViewReward(int stage, Vector3 place, bool isLeft) => _tip.Show(stage, () => FillTip(stage, place, isLeft));

    private void FillTip(int stage, Vector3 place, bool isLeft)
    {
        List<ItemData> items = RushManager.GetFreeReward(stage);
        _gifts.SetDatas(items);
        UIRect tip = View["tip"].Rect, arrow = View["tip arrow"].Rect;
        tip.Width = _tipWidth + (items.Count - 2) * GiftStep;
        tip.Pivot = new Vector2(isLeft ? 1 : 0, 0.5f);
        tip.Transform.Position = place;
        arrow.AnchoredPosition = arrow.AnchoredPosition with { X = (isLeft ? 1 : -1) * tip.Width / 2 };
        arrow.Transform.LocalScale = new Vector3(isLeft ? -1 : 1, 1, 1);
        float room = View.Root.Rect.Width / 2 - TipMargin + (isLeft ? 1 : -1) * tip.Transform.LocalPosition.X;
        tip.Transform.SetScale(MathF.Min(room / tip.Width, 1));
        _tip.Target = tip.Transform.Object;
    }
}
