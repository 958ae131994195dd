/*
 * Builds the logo from town, word, car and two wheels, then leaves all movement to tweens. The
 * first frame either plays the arrival, which hands over to the endless roaming when complete, or
 * starts roaming at once. Wheels are not tweened: each late frame turns them by the distance the
 * car has moved since the last.
 */
namespace Tesmer;

/// <summary>The game's name. Its parts arrive one after the other; now and then its car drives a little way and back.</summary>
internal sealed class TitleLogo : Component
{
    private const float WheelSize = 0.69f;
    private const int Order = 100;

    /// <summary>On the usual screen.</summary>
    private const float UsualSize = 1.02f;

    private readonly Transform[] _wheels = new Transform[2];
    private Transform _car = null!;
    private float _lastX;

    /// <summary>Whether it comes only now.</summary>
    public bool Arrives { get; set; } = true;

    protected override void OnFirstFrame()
    {
        // The parts' orders 0 to 3 count only within this group; the logo as a whole lies above
        // the cars, which start at 40.
        Object.Add<SortingGroup>().SortingOrder = Order;
        Stage.Screen.Resized += Fit;
        Fit();
        Transform town = TitleScene.Show("town", "logo-town", new Vector2(6, -222), 0, Transform).Transform;
        Transform word = TitleScene.Show("word", "logo-word", new Vector2(0, -60), 1, Transform).Transform;
        _car = TitleScene.Show("car", "logo-car", new Vector2(-152, -56), 2, Transform).Transform;
        town.LocalRotation = _car.LocalRotation = 2;
        for (int i = 0; i < 2; i++)
            _wheels[i] = TitleScene.Show("wheel", "logo-wheel", new Vector2(140 * i - 70, 57), 3, _car).Transform;
        if (Arrives)
            Arrive(word, town);
        else
            Roam(_car.LocalPosition.X);
    }

    protected override void OnLateFrame()
    {
        float way = _car.LocalPosition.X - _lastX;
        _lastX = _car.LocalPosition.X;
        // Distance over radius gives radians: 0.22 units to the left turn a wheel by about 18
        // degrees, anticlockwise because of the minus.
        foreach (Transform wheel in _wheels)
            wheel.LocalRotation -= way / WheelSize * (180 / MathF.PI);
    }

    protected override void OnGone() => Stage.Screen.Resized -= Fit;

    /// <summary>It always keeps between the edges of the window.</summary>
    private void Fit() => Transform.SetScale(UsualSize / MathF.Max(1, DetectResolution.OrthographicSize));

    private void Arrive(Transform word, Transform town)
    {
        Vector3 place = _car.LocalPosition;
        float height = town.LocalPosition.Y;
        word.LocalScale = Vector3.Zero;
        _car.LocalPosition = place - new Vector3(9, 0, 0);
        // Otherwise the wheels would take the jump to the starting place for driving.
        _lastX = _car.LocalPosition.X;
        town.LocalPosition += new Vector3(0, 8, 0);
        Tween.Sequence(this)
            .AppendDelay(0.25f)
            .Append(Tween.Scale(word, 1, 0.4f).Ease(EaseType.BackOut))
            .Append(Tween.MoveX(_car, place.X, 0.7f).Ease(EaseType.BackOut))
            .Join(Tween.MoveY(town, height, 0.6f).Ease(EaseType.BounceOut))
            .OnComplete(() => Roam(place.X));
    }

    /// <summary>
    /// Each round lasts 7.1 seconds and ends at home, where the next begins, so repeating causes no
    /// jump.
    /// </summary>
    private void Roam(float home) => Tween.Sequence(this)
        .AppendDelay(6)
        .Append(Tween.MoveX(_car, home - 0.22f, 0.5f).Ease(EaseType.SineInOut))
        .Append(Tween.MoveX(_car, home, 0.6f).Ease(EaseType.BackOut))
        .Repeat();
}
