namespace Tesmer;

/// <summary>What the tiles along a road of gifts have in common: those with even numbers stand on its other side.</summary>
internal static class GiftTile
{
    private const float LargeSize = 1.2f;
    private const float PaleAlpha = 0.5f;
    private const float ChangeTime = 0.2f;

    /// <summary>Puts what lies at the edges of a tile with an even number to the other edge.</summary>
    public static void ChangeSides(LayoutView tile, int number, params ReadOnlySpan<string> elements)
    {
        foreach (string element in number % 2 == 0 ? elements : [])
            tile[element].Rect.AnchoredPosition *= new Vector2(-1, 1);
    }

    /// <summary>Shows what is in the gift.</summary>
    /// <param name="place">Beside a button or bar; without one the rewards have the whole tile for themselves.</param>
    public static void SetRewards(StageObject rewards, Vector2? place, bool isPale)
    {
        rewards.Rect.AnchoredPosition = place ?? Vector2.Zero;
        rewards.Transform.SetScale(place == null ? LargeSize : 1);
        SetPale(rewards, isPale);
    }

    public static void SetPale(StageObject rewards, bool isPale) => rewards.GetOrAdd<CanvasGroup>().Alpha = isPale ? PaleAlpha : 1;

    /// <summary>The button gives way to a tick.</summary>
    public static void PlayClaimed(LayoutView tile, Callback? onComplete)
    {
        StageObject button = tile["claim button"], tick = tile["tick"];
        tick.Transform.SetScale(0);
        tick.SetActive(true);
        Tween.Sequence(tile.Root.GetOrAdd<CanvasGroup>())
            .Append(Tween.Scale(button.Transform, 0, ChangeTime).Ease(EaseType.BackIn))
            .AppendCall(() => button.SetActive(false))
            .Append(Tween.Scale(tick.Transform, 1, ChangeTime).Ease(EaseType.BackOut))
            .OnComplete(() => onComplete?.Invoke())
            .Unscaled();
    }
}
