/*
 * Leads two floats as one Vector2, which subclasses get and set through Read and Write. Playing
 * writes both starts, each update writes both new values, and a forced stop writes the known ends.
 * The controllers must be given through Construct before any of this.
 */
namespace Tesmer.Actions;

/// <summary>Writes a width and a height, each led by a controller of its own, or both by one.</summary>
public abstract class PairAction : ActionX
{
    protected BaseController<float> _xController = null!;
    protected BaseController<float> _yController = null!;

    private bool IsShared => _xController == _yController;

    public override void Reset()
    {
        base.Reset();
        _xController.Reset();
        if (!IsShared)
            _yController.Reset();
    }

    protected void Construct(BaseController<float> xController, BaseController<float> yController)
    {
        Construct();
        (_xController, _yController) = (xController, yController);
    }

    protected abstract Vector2 Read();

    protected abstract void Write(Vector2 value);

    protected override bool OnPlay()
    {
        Write(new Vector2(_xController.Start, _yController.Start));
        return _xController.Finished && _yController.Finished;
    }

    protected override bool OnUpdate(float deltaTime)
    {
        float x = _xController.Update(deltaTime);
        // A shared controller is moved once only; a second Update with 0.1 would take it 0.2
        // further in one step.
        Write(new Vector2(x, IsShared ? x : _yController.Update(deltaTime)));
        return _xController.Finished && _yController.Finished;
    }

    protected override void OnStop(bool forceEnd)
    {
        if (!forceEnd)
            return;
        // An axis whose controller knows no end keeps its present value.
        Vector2 value = Read();
        if (_xController.GetEnd(out float x))
            value.X = x;
        if (_yController.GetEnd(out float y))
            value.Y = y;
        Write(value);
    }
}
