namespace Tesmer;

/// <summary>Repeats a sprite along a slope, about the middle of its object.</summary>
public sealed class DiagonalSprite : MeshBehaviour
{
    public Sprite? Sprite { get; set; }

    /// <summary>The way from one to the next.</summary>
    public Vector2 TileOffset { get; set; } = new(0.94f, 0.48f);

    public int TileCount { get; set; } = 1;

    /// <param name="tileCount">Less than 0 for as many as it takes to cross the view.</param>
    public void Construct(Vector2 tileOffset, int tileCount)
    {
        if (Sprite == null)
            return;
        SetTexture(Sprite);
        if (tileCount < 0)
            tileCount = (int)MathF.Floor((Context.MainCamera?.GetWidth() ?? 0) / MathF.Abs(tileOffset.X)) + 2;
        Construct(tileCount);
        if (tileCount < 1)
            return;
        var uv4 = new UV4(Sprite);
        Vector2 half = Sprite.Size / 2;
        Vector2 middle = tileOffset * (tileCount - 1) / 2;
        for (int i = 0; i < tileCount; i++, middle -= tileOffset)
            AddQuad(middle.X - half.X, middle.Y + half.Y, middle.X + half.X, middle.Y - half.Y, uv4);
        UpdateMesh();
    }

    public void UpdateSprite() => Construct(TileOffset, TileCount == 0 ? 1 : TileCount);
}
