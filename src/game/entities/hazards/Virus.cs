/*
 * Ties a virus to one car and lets it spread to neighbouring cars of the same colour. Construct
 * blocks the car's matching, subscribes to its movement and hangs the blobs on it; OnDamaged
 * undoes these ties before the blobs shrink. While the car drives, the virus is out of its cell,
 * and FollowCar enters it again where the car stops. The shared Spreader calls TrySpawn before a
 * move, which creates a further virus and leaves the old one where it is.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Blobs that stick to a car: it drives, but it doesn't match. Before each move one jumps to a neighbour of its car's colour.</summary>
public sealed class Virus : Entity
{
    private const int SpawnPriority = 40;

    private readonly List<StageObject> _blobs = [];
    private Spreader<Virus> _spreader = null!;
    private Car _car = null!;

    public override EntityType Type => EntityType.Virus;

    public override int Score => MainGameConfig.Instance.VirusScore;

    /// <summary>Sticks to the car in its cell.</summary>
    /// <exception cref="FormatException">There is none.</exception>
    public void Construct()
    {
        _spreader = Board.Share(() => new Spreader<Virus>(Board, SpawnPriority, static (virus, callback) => virus.TrySpawn(callback), static virus => virus.Play()));
        // Checked before the virus joins the spreader or touches a car, so a failure leaves
        // neither a dead entry nor a blocked car.
        _car = Cell!.GetCar() ?? throw new FormatException($"there is no car under the virus at {Row.ToText()}, {Column.ToText()}");
        _spreader.Add(this);
        // Counterpart of DecreaseMatchDisabled in OnDamaged; the two must stay paired, or the car
        // remains unable to match.
        _car.IncreaseMatchDisabled();
        _car.OnDirectionChangedCallback += PlaceBlobs;
        _car.OnStartMoveCallback += RemoveFromCell;
        _car.OnMoveFinishedCallback += FollowCar;
        Transform.SetParent(_car.Transform);
        foreach (Transform blob in Transform.Children)
            _blobs.Add(blob.Object);
        // The callback only reports later turns, so the blobs must be placed once for the
        // direction that the car has now.
        PlaceBlobs();
    }

    public override float OnLayout(bool isSkip)
    {
        Show();
        if (isSkip)
            return -1;
        float duration = MainGameConfig.Instance.VirusAppearDuration;
        ScaleBlobs(0, 1, duration);
        return duration;
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (damageType != DamageType.MatchingAdjacent && !damageType.IsSpecialCarOrRoadRoller())
            return -1;
        Stage.Sound.Play("VirusDestroyed");
        SpawnScore(0);
        _car.DecreaseMatchDisabled();
        // Must come before the virus is dropped, or FollowCar could put it back into a cell after
        // the car's next move.
        LetGo();
        _spreader.OnDestroyed(this);
        RemoveFromCell();
        // The car may go now, and the blobs with it.
        Transform.SetParent(Game.Effects.Parent);
        float duration = MainGameConfig.Instance.VirusDisappearDuration;
        ScaleBlobs(1, 0, duration);
        DelayCall(duration, Object.Destroy);
        return duration;
    }

    /// <summary>Its car has left the board, and took it along.</summary>
    protected override void OnGone() => _spreader.Remove(this);

    private bool TrySpawn(Callback callback)
    {
        // The car may be gone or between cells; false lets the spreader try another virus.
        if (_car.OrNone()?.Cell is not { } place)
            return false;
        Cell? next = null;
        Board.BrowseRandomNeighbourCells(place, (cell, _) =>
        {
            // For a red car, a blue neighbour gives null and the search goes on; a red one that
            // can be affected ends it.
            next = cell.GetCar() is { CanBeAffectedByVirus: true } car && car.Color == _car.Color ? cell : null;
            return next == null;
        });
        if (next == null)
            return false;
        Virus jumped = Board.CreateEntity<Virus>(EntityFactory.Instance.Virus, next.Row, next.Column);
        // Needs the cell given at creation to find its car, and must run before OnSpawned, which
        // scales the blobs collected here.
        jumped.Construct();
        jumped.OnSpawned(callback);
        return true;
    }

    private void OnSpawned(Callback callback)
    {
        Stage.Sound.Play("VirusAppear");
        float duration = MainGameConfig.Instance.VirusAppearDuration;
        ScaleBlobs(0, 1, duration);
        DelayCall(duration, () =>
        {
            Play();
            callback();
        });
    }

    private void FollowCar()
    {
        // A car that ends its move without a cell has left the board, so its virus must no longer
        // be picked for spreading.
        if (_car.Cell is { } cell)
            SetCell(cell);
        else
            _spreader.Remove(this);
    }

    private void LetGo()
    {
        _car.OnDirectionChangedCallback -= PlaceBlobs;
        _car.OnStartMoveCallback -= RemoveFromCell;
        _car.OnMoveFinishedCallback -= FollowCar;
    }

    private void PlaceBlobs()
    {
        // Needs at least as many places as there are blobs. They are mirrored for directions that
        // count as left: an X of 0.3 becomes -0.3.
        Vector3[] places = EntityFactory.Instance.GetVirusPlaces(_car.Direction);
        for (int i = 0; i < _blobs.Count; i++)
            _blobs[i].Transform.LocalPosition = _car.Direction.IsLeft() ? places[i] with { X = -places[i].X } : places[i];
    }

    private void ScaleBlobs(float start, float end, float duration)
    {
        foreach (StageObject blob in _blobs)
            blob.PlayAction(Scale.Create(blob, start, end, duration));
    }

    /// <summary>Each blob breathes as it likes.</summary>
    private void Play()
    {
        Chance chance = Stage.Random;
        foreach (StageObject blob in _blobs)
            blob.GetChildBFS("Picture")!.Add<PingPongZoom>(zoom =>
                zoom.Construct(1, chance.Range(1.1f, 1.3f), 1, chance.Range(0.7f, 0.9f), chance.Range(0.8f, 1.2f)));
    }
}
