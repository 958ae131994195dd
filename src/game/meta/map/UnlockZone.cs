namespace Tesmer;

/// <summary>The great cloud over an area that the player has reached: it parts before his eyes.</summary>
public sealed class UnlockZone : Component
{
    private const float OpenTime = 1.2f;
    private const float Way = 13;
    private const string Pictures = "map/cloud-unlock-";

    private readonly List<SpriteRenderer> _halves = [];

    public static void Preload() => Stage.Pictures.Preload(Pictures);

    /// <summary>Lets the halves slide aside, slowly at first, and fade at the end of their way.</summary>
    public void OnOpen(Callback? onComplete)
    {
        Stage.Sound.Play("UnlockZone");
        for (int i = 0; i < _halves.Count; i++)
        {
            Tween.MoveX(_halves[i].Transform, i == 0 ? -Way : Way, OpenTime).Ease(EaseType.QuadIn);
            Tween.Alpha(_halves[i], 0, OpenTime / 3).Delay(OpenTime * 2 / 3).Ease(EaseType.Linear);
        }
        Tween.Sequence(this).AppendDelay(OpenTime).OnComplete(() =>
        {
            Object.SetActive(false);
            onComplete?.Invoke();
        });
    }

    protected override void OnCreate()
    {
        foreach (string side in (ReadOnlySpan<string>)["left", "right"])
            _halves.Add(new StageObject(side, Transform).Add<SpriteRenderer>(half =>
                (half.Sprite, half.SortingOrder, half.CrossesWindow) = (Stage.Pictures.Get(Pictures + side), MapOrders.UnlockCloud, true)));
    }
}
