namespace Tesmer.Actions;

/// <summary>Turns an object the way that an action moves it.</summary>
public sealed class UpdateRotation : ActionWrapper
{
    private float _deltaAngle;
    private Vector3 _prevPos;

    /// <param name="action">Moves its target.</param>
    /// <param name="deltaAngle">Degrees from a picture that looks to the right to the object's own.</param>
    public static UpdateRotation Create(ActionX action, float deltaAngle)
    {
        var created = new UpdateRotation();
        created.Construct(action, deltaAngle);
        return created;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(ActionX action, float deltaAngle)
    {
        base.Construct(action);
        _deltaAngle = deltaAngle;
    }

    public override void Play()
    {
        if (_isFinished)
            return;
        base.Play();
        _prevPos = Target!.Transform.Position;
    }

    public override bool Update(float deltaTime)
    {
        if (_isFinished)
            return true;
        base.Update(deltaTime);
        // While time stands still nothing moves, and nothing may turn.
        if (deltaTime == 0)
            return _isFinished;
        Transform transform = Target!.Transform;
        Vector3 place = transform.Position;
        transform.LocalRotation = MathF.Atan2(place.Y - _prevPos.Y, place.X - _prevPos.X) * (180 / MathF.PI) + _deltaAngle;
        _prevPos = place;
        return _isFinished;
    }
}
