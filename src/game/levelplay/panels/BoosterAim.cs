/*
 * Fades a window-filling shade in and out behind the board. Show only records the wanted state;
 * OnFrame moves the opacity towards it, so a reversal halfway continues from the current darkness.
 */
namespace Tesmer;

/// <summary>Darkens the meadow while a special car waits for its launch pad, so that only the board is bright.</summary>
public sealed class BoosterAim : Component
{
    private const int Order = -500;
    private const float Darkness = 0.75f;
    private const float FadeTime = 0.15f;

    private SpriteRenderer _shade = null!;
    private bool _isShown;
    private float _alpha;

    public void Show(bool isShown) => _isShown = isShown;

    protected override void OnCreate()
    {
        _shade = Object.Add<SpriteRenderer>(shade => (shade.Sprite, shade.SortingOrder, shade.FillsWindow) = (Sprite.Whole(Texture.White, 1), Order, true));
        _shade.Color = Color.Clear;
    }

    protected override void OnFrame()
    {
        float wanted = _isShown ? Darkness : 0;
        // Exact comparison works because the clamping below lands on the wanted value itself.
        if (_alpha == wanted)
            return;
        // A frame of 0.03 s gives 0.03 / 0.15 * 0.75 = 0.15, so five such frames darken fully.
        float step = Stage.Time.Delta / FadeTime * Darkness;
        _alpha = wanted > _alpha ? MathF.Min(_alpha + step, wanted) : MathF.Max(_alpha - step, wanted);
        _shade.Size = Context.MainCamera!.Bounds.Size;
        _shade.Color = Color.Parse("#131A3A").WithAlpha(_alpha);
    }
}
