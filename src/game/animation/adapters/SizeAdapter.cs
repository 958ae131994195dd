/*
 * Reads and writes the size of one SpriteRenderer and keeps no copy, so GetSize answers what the
 * renderer holds at that moment.
 */
namespace Tesmer;

/// <summary>The size in which a sprite is drawn.</summary>
public sealed class SizeAdapter(SpriteRenderer spriteRenderer)
{
    public StageObject StageObject => spriteRenderer.Object;

    public static SizeAdapter Create(SpriteRenderer spriteRenderer) => new(spriteRenderer);

    public Vector2 GetSize() => spriteRenderer.Size;

    public void SetSize(Vector2 size) => spriteRenderer.Size = size;

    public void SetSize(float width, float height) => SetSize(new Vector2(width, height));
}
