namespace Tesmer.Actions;

/// <summary>Runs an action faster or slower.</summary>
public sealed class Speed : ActionWrapper
{
    private float _speed;

    public override float Duration => _action.Duration / _speed;

    /// <param name="speed">2 is twice as fast.</param>
    public static Speed Create(ActionX action, float speed = 1)
    {
        var created = new Speed();
        created.Construct(action, speed);
        return created;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(ActionX action, float speed = 1)
    {
        base.Construct(action);
        _speed = speed;
    }

    /// <summary>Changes the pace, also on the way.</summary>
    public void SetSpeed(float speed) => _speed = speed;

    public override bool Update(float deltaTime) => base.Update(_speed * deltaTime);
}
