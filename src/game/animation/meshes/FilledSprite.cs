namespace Tesmer;

/// <summary>Shows a part of a sprite, growing from one of its edges.</summary>
public sealed class FilledSprite : MeshBehaviour
{
    private Quad _whole = new();
    private float _outerSize;
    private float _fillAmount;

    public FillOriginType FillOriginType { get; private set; }

    /// <summary>From 0 for nothing to 1 for all of it.</summary>
    public float FillAmount
    {
        get => _fillAmount;
        set
        {
            _fillAmount = value;
            UpdateSprite();
        }
    }

    protected override bool FreeQuads => false;

    /// <param name="outerSize">The length that the amount counts on. The sprite lies in its middle; beyond it nothing changes.</param>
    public void Construct(Sprite sprite, float outerSize, FillOriginType fillOriginType, float fillAmount, bool isHorizontalFlip = false)
    {
        SetTexture(sprite);
        (_outerSize, FillOriginType) = (outerSize, fillOriginType);
        _whole = new Quad(0, 0, sprite.GetSizeUVs());
        if (isHorizontalFlip)
            (_whole.UVLeft, _whole.UVRight) = (_whole.UVRight, _whole.UVLeft);
        Construct(1);
        FillAmount = fillAmount;
    }

    private void UpdateSprite()
    {
        bool isHorizontal = FillOriginType is FillOriginType.Left or FillOriginType.Right;
        float size = isHorizontal ? _whole.Right - _whole.Left : _whole.Top - _whole.Bottom;
        float hidden = 1 - Math.Clamp((_outerSize * _fillAmount - (_outerSize - size) / 2) / size, 0, 1);
        ResetIndices();
        AddQuadWithPadding(
            _whole.Left, _whole.Top, _whole.Right, _whole.Bottom, new UV4(_whole.UVLeft, _whole.UVTop, _whole.UVRight, _whole.UVBottom),
            paddingLeft: FillOriginType == FillOriginType.Right ? hidden * size : 0,
            paddingTop: FillOriginType == FillOriginType.Bottom ? hidden * size : 0,
            paddingRight: FillOriginType == FillOriginType.Left ? hidden * size : 0,
            paddingBottom: FillOriginType == FillOriginType.Top ? hidden * size : 0);
        UpdateMesh();
    }
}
