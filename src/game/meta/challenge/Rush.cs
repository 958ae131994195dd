namespace Tesmer;

/// <summary>The map of the rally. It is taller than the view: the player scrolls along the road.</summary>
public sealed class Rush : ChallengeBehaviour
{
    private ScrollView _scroll = null!;

    protected override bool CanPlay => true;

    protected override ChallengeType ChallengeType => ChallengeType.Rush;

    protected override void Fit(UIRect view) => _scroll = view.Transform.Object.Add<ScrollView>(scroll => scroll.Content = Map);

    /// <summary>Each stage has its place; it fills about two thirds of the view.</summary>
    protected override void LookAt(int level, float seconds = 0)
    {
        float place = RushManager.GetZoneIndex(level) / 2f;
        if (seconds > 0)
            _scroll.GlideTo(new Vector2(0, place), seconds);
        else
            _scroll.VerticalPosition = place;
    }
}
