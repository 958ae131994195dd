namespace Tesmer;

/// <summary>Hits the cells of a lane as the police car passes them.</summary>
internal sealed class LaneSweep : Component
{
    private PoliceCar _car = null!;
    private List<Cell> _lane = null!;
    private HashSet<Cell> _hit = null!;
    private int _next;

    /// <param name="hit">What other police cars have hit: where lanes cross, only the first one counts.</param>
    public void Construct(PoliceCar car, List<Cell> lane, HashSet<Cell> hit) => (_car, _lane, _hit) = (car, lane, hit);

    public void Sweep()
    {
        Vector3 way = _car.Direction.GetDeltaPosition(1);
        while (_next < _lane.Count && Vector3.Dot(_car.Transform.Position - _lane[_next].Position, way) > 0)
        {
            Cell cell = _lane[_next++];
            if (_hit.Add(cell))
                cell.OnDamaged(DamageType.PoliceCar, DamageInfo.SharedDamageOwner(_car));
            if (_next == _lane.Count)
                MainGame.Instance!.AddScore(MainGameConfig.Instance.ScorePerMove, cell.Position, EntityColor.None);
        }
    }

    protected override void OnLateFrame() => Sweep();
}
