/*
 * Sets one coordinate of an object's place to each number of a controller, in the parent or in the
 * world as chosen at construction.
 */
namespace Tesmer.Actions;

/// <summary>Moves an object along one axis.</summary>
public sealed class Move1D : AxisAction
{
    private bool _isLocal;

    public override float Duration => _controller.Duration;

    /// <param name="local">Moves in the parent, not in the world.</param>
    public static Move1D Create(StageObject subject, Dimension dimension, BaseController<float> controller, bool local = false)
    {
        var created = new Move1D();
        created.Construct(subject, dimension, controller, local);
        return created;
    }

    public static Move1D CreateMoveX(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.X, controller);

    public static Move1D CreateMoveY(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.Y, controller);

    public static Move1D CreateMoveLocalX(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.X, controller, local: true);

    public static Move1D CreateMoveLocalY(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.Y, controller, local: true);

    /// <inheritdoc cref="Create"/>
    public void Construct(StageObject subject, Dimension dimension, BaseController<float> controller, bool local = false)
    {
        // Without "base" this call would choose the method it stands in, whose last parameter is
        // optional, and recurse without end.
        base.Construct(subject, dimension, controller);
        _isLocal = local;
    }

    protected override void Write(float value)
    {
        // Read at each write in the same space that is written below, so the two other coordinates
        // keep their present values and moves along different axes can run together.
        Vector3 place = Transform.GetPlace(_isLocal);
        // The values of Dimension serve as indexes: Y is 1 and replaces the second coordinate.
        place[(int)_dimension] = value;
        Transform.SetPlace(place, _isLocal);
    }
}
