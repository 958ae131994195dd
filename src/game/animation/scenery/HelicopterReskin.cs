namespace Tesmer;

/// <summary>Gives a helicopter another body and other blades.</summary>
public sealed class HelicopterReskin : Component
{
    public SpriteRenderer HelicopterRenderer { get; set; } = null!;

    public IReadOnlyList<SpriteRenderer> WingRenderers { get; set; } = [];

    public void SetHelicopter(Sprite sprite) => HelicopterRenderer.Sprite = sprite;

    /// <param name="sprites">One for each blade.</param>
    public void SetWings(IReadOnlyList<Sprite> sprites)
    {
        for (int i = 0; i < WingRenderers.Count; i++)
            WingRenderers[i].Sprite = sprites[i];
    }
}
