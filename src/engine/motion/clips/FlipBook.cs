namespace TootleTown.Engine;

/// <summary>Shows pictures in turn, on the sprite renderer or the image beside it. It begins anew whenever it is switched on.</summary>
public sealed class FlipBook : Component
{
    private float _time;

    public IReadOnlyList<Sprite> Pictures { get; set; } = [];

    /// <summary>How long each picture stands, in seconds.</summary>
    public float PictureTime { get; set; } = 0.1f;

    /// <summary>How often the whole row is shown, 0 for ever. The last picture stays.</summary>
    public int Times { get; set; }

    /// <summary>Called when the last picture has had its time.</summary>
    public Action? Completed { get; set; }

    public bool Finished { get; private set; }

    /// <summary>Begins anew.</summary>
    public void Restart()
    {
        (_time, Finished) = (0, Pictures.Count == 0);
        Show(0);
    }

    protected override void OnEnable() => Restart();

    protected override void OnFrame()
    {
        if (Finished)
            return;
        _time += Stage.Time.Delta;
        // A hair of tolerance, so that frames of a tenth show one picture each.
        int turn = (int)(_time / PictureTime + 1e-4f);
        if (Times == 0 || turn < Times * Pictures.Count)
        {
            Show(turn % Pictures.Count);
            return;
        }
        Finished = true;
        Show(Pictures.Count - 1);
        Completed?.Invoke();
    }

    private void Show(int picture)
    {
        if (picture >= Pictures.Count)
            return;
        if (Object.Get<SpriteRenderer>() is { } renderer)
            renderer.Sprite = Pictures[picture];
        else if (Object.Get<Image>() is { } image)
            image.Sprite = Pictures[picture];
    }
}
