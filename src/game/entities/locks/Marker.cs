using Tesmer.Actions;

namespace Tesmer;

/// <summary>Lies on a vehicle and holds it until it is broken.</summary>
public abstract class Marker : Entity
{
    protected const float AppearDuration = 0.3f;

    private Vehicle? _vehicle;

    protected virtual string DestroyedSound => "ObstacleDestroyed";

    /// <summary>Heard when it comes onto a car in the game.</summary>
    protected abstract string AppearSound { get; }

    /// <summary>Whether what it holds can't match either.</summary>
    protected virtual bool HoldsMatching => false;

    /// <summary>What swells when it comes, and shrinks when it goes.</summary>
    protected StageObject Body => Object.GetChild("Body", includeInactive: true)!;

    /// <summary>Holds the vehicle that stands in its cell, if there is one. What held it in the same place gives way: ice bursts a bubble.</summary>
    public virtual void Activate()
    {
        (Cell!.GetEntity(entity => entity != this && entity.Layer == Layer) as Marker)?.Vanish();
        _vehicle = FindVehicle(Cell);
        _vehicle?.IncreaseMoveDisabled();
        if (HoldsMatching)
            _vehicle?.IncreaseMatchDisabled();
    }

    /// <summary>Comes onto a car in the game.</summary>
    public virtual void OnSpawned(Callback? callback)
    {
        Stage.Sound.Play(AppearSound);
        Appear();
        // By the level's time: a police car may break it before it is grown.
        if (callback != null)
            DelayCall(AppearDuration, callback);
    }

    public override float OnLayout(bool isSkip)
    {
        Show();
        if (isSkip)
            return -1;
        Appear();
        return AppearDuration;
    }

    /// <summary>What it can hold in a cell.</summary>
    protected virtual Vehicle? FindVehicle(Cell cell) => cell.GetVehicle();

    /// <summary>Lets go of the vehicle, counts and is gone.</summary>
    protected float OnDestroyed()
    {
        Stage.Sound.Play(DestroyedSound);
        SpawnScore(0);
        return Vanish();
    }

    private float Vanish()
    {
        _vehicle.OrNone()?.DecreaseMoveDisabled();
        if (HoldsMatching)
            _vehicle.OrNone()?.DecreaseMatchDisabled();
        RemoveFromCell();
        return PlayDestroyed();
    }

    private void Appear()
    {
        Body.Transform.SetScale(0);
        Body.ScaleTo(1, AppearDuration, Easers.BackOut);
    }
}
