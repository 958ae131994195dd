namespace Tesmer;

/// <summary>The great cloud over an area that the player has reached: it parts before his eyes.</summary>
public sealed class UnlockZone : Component
{
    private const float OpenTime = 1.2f;
    private const float Way = 13;
    private const string Pictures = "map/cloud-unlock-";

    /// <summary>In wide windows each half goes on further out.</summary>
    private const float Step = 11;

    private readonly List<(SpriteRenderer Cloud, int Side)> _clouds = [];

    public static void Preload() => Stage.Pictures.Preload(Pictures);

    /// <summary>Lets the halves slide aside, slowly at first, and fade at the end of their way.</summary>
    public void OnOpen(Callback? onComplete)
    {
        Stage.Sound.Play("UnlockZone");
        foreach ((SpriteRenderer cloud, int side) in _clouds)
        {
            Tween.MoveX(cloud.Transform, cloud.Transform.Position.X + side * Way, OpenTime).Ease(EaseType.QuadIn);
            Tween.Alpha(cloud, 0, OpenTime / 3).Delay(OpenTime * 2 / 3).Ease(EaseType.Linear);
        }
        Tween.Sequence(this).AppendDelay(OpenTime).OnComplete(() =>
        {
            Object.SetActive(false);
            onComplete?.Invoke();
        });
    }

    protected override void OnCreate()
    {
        foreach ((string name, int side) in (ReadOnlySpan<(string, int)>)[("left", -1), ("right", 1)])
            foreach (int step in (ReadOnlySpan<int>)[2, 1, 0])
            {
                var cloud = new StageObject(name, Transform).Add<SpriteRenderer>(half =>
                    (half.Sprite, half.SortingOrder) = (Stage.Pictures.Get(Pictures + name), MapOrders.UnlockCloud));
                cloud.Transform.LocalPosition = new Vector3(side * step * Step, 0, 0);
                _clouds.Add((cloud, side));
            }
    }
}
