/*
 * Drives the width and the height of a sprite, each by a controller of its own or both by one.
 * Sizes are read and written through a SizeAdapter, which Create makes when it is given a
 * SpriteRenderer.
 */
namespace Tesmer.Actions;

/// <summary>Changes the size in which a sprite is drawn.</summary>
public sealed class Resize : PairAction
{
    private SizeAdapter _sizeAdapter = null!;

    /// <summary>
    /// Both axes get the same controller instance, not a copy, so any state that it holds is shared
    /// between them.
    /// </summary>
    public static Resize Create(SizeAdapter sizeAdapter, BaseController<float> controller) => Create(sizeAdapter, controller, controller);

    public static Resize Create(SizeAdapter sizeAdapter, BaseController<float> widthController, BaseController<float> heightController)
    {
        var created = new Resize();
        created.Construct(sizeAdapter, widthController, heightController);
        return created;
    }

    public static Resize Create(SpriteRenderer spriteRenderer, BaseController<float> widthController, BaseController<float> heightController) =>
        Create(SizeAdapter.Create(spriteRenderer), widthController, heightController);

    public void Construct(SizeAdapter sizeAdapter, BaseController<float> widthController, BaseController<float> heightController)
    {
        Construct(widthController, heightController);
        _sizeAdapter = sizeAdapter;
    }

    protected override Vector2 Read() => _sizeAdapter.GetSize();

    protected override void Write(Vector2 value) => _sizeAdapter.SetSize(value);
}
