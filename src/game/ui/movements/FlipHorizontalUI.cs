namespace Brenvik;

/// <summary>Lets a tip bubble stand left or right of what it speaks of, or in the middle above it.</summary>
public sealed class FlipHorizontalUI : Component
{
    private ViewRewardLocation _currentLocation = ViewRewardLocation.Non;

    /// <summary>The bubble.</summary>
    public UIRect AnchorFlip { get; set; } = null!;

    /// <summary>The bubble's arrow, if it has one. Above the middle it stands in the middle, too.</summary>
    public UIRect? AnchorArrow { get; set; }

    /// <summary>From the bubble's near edge to the arrow.</summary>
    public float DeltaPosPivot { get; set; }

    /// <summary>Shorter bubbles stand as if they were so wide.</summary>
    public float MinWidth { get; set; }

    /// <param name="width">How wide the bubble will be; 0 for its own width.</param>
    public void OnFLip(ViewRewardLocation location, float width = 0)
    {
        if (location == _currentLocation)
            return;
        _currentLocation = location;
        if (location == ViewRewardLocation.Center)
            Stand(0.5f, 0.5f, isMirrored: false);
        else if (location != ViewRewardLocation.Non)
            Mirror(width > 0 ? width : AnchorFlip.Width, isLeft: location == ViewRewardLocation.Left);
    }

    private void Mirror(float width, bool isLeft)
    {
        float pivot = DeltaPosPivot / MathF.Max(MinWidth, width);
        Stand(isLeft ? 0 : 1, isLeft ? pivot : 1 - pivot, isMirrored: !isLeft);
    }

    private void Stand(float anchor, float pivot, bool isMirrored)
    {
        AnchorFlip.Anchor(new Vector2(anchor, AnchorFlip.AnchorMin.Y));
        AnchorFlip.Pivot = AnchorFlip.Pivot with { X = pivot };
        AnchorFlip.AnchoredPosition = AnchorFlip.AnchoredPosition with { X = 0 };
        if (AnchorArrow == null)
            return;
        Vector3 scale = AnchorArrow.Transform.LocalScale;
        AnchorArrow.Transform.LocalScale = scale with { X = isMirrored ? -MathF.Abs(scale.X) : MathF.Abs(scale.X) };
        AnchorArrow.Anchor(new Vector2(pivot, AnchorArrow.AnchorMin.Y));
        AnchorArrow.AnchoredPosition = AnchorArrow.AnchoredPosition with { X = 0 };
    }
}
