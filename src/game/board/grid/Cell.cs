namespace Tesmer;

/// <summary>A square of the level's board.</summary>
public sealed class Cell(Board board, int id, int row, int column, Vector3 position) : BaseCell(id, row, column, position)
{
    public Board Board => board;

    /// <summary>How many cars of the group that is leaving touch this cell.</summary>
    public int AdjacentDamageCount { get; set; }

    /// <summary>When the last score for a car that left here is shown.</summary>
    public float LastCarScoreTime { get; set; }

    /// <summary>How many such scores wait behind one another.</summary>
    public int CarScoreOverlapCount { get; set; }

    public override void Add(Entity entity)
    {
        entity.Cell = this;
        File(entity, 0);
        entity.OnEntered();
        // Smog comes between turns: it must not begin one.
        if (entity.Type != EntityType.Smog)
            board.SetDirty();
    }

    /// <summary>Takes in a part of a thing that covers several cells.</summary>
    public void AddPart(Entity part)
    {
        part.Cell = this;
        AddToLayer(part);
    }

    public override void Remove(Entity entity)
    {
        base.Remove(entity);
        entity.Cell = null;
        entity.OnLeft();
        board.SetDirty();
    }

    public Car? GetCar() => Object as Car;

    public Vehicle? GetVehicle() => Object as Vehicle;

    public bool HasCar() => Object is Car;

    /// <summary>Whether a vehicle that drives this way leaves the board here: at its edge and before a hole.</summary>
    public bool IsExit(Direction direction) => direction != Direction.None && board.GetNeighbourCell(this, direction) == null;

    /// <summary>
    /// Hits what stands here and answers how long that takes; below 0 when nothing was hit. Special cars and road rollers
    /// hit everything, all others the uppermost thing that takes the hit.
    /// </summary>
    public float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        float longest = -1;
        if (damageType.IsSpecialCarOrRoadRoller())
            BrowseEntitiesTopDown(entity =>
            {
                longest = MathF.Max(longest, entity.OnDamaged(damageType, damageInfo));
                return false;
            });
        else
            BrowseEntitiesTopDown(entity => (longest = entity.OnDamaged(damageType, damageInfo)) >= 0);
        return longest;
    }

    /// <summary>Hits the ground under a car that was matched.</summary>
    public void OnDamagedByMatching(EntityColor color)
    {
        GroundAbove?.OnDamaged(DamageType.Matching, DamageInfo.SharedDamageColor(color));
        Ground?.OnDamaged(DamageType.Matching, DamageInfo.SharedDamageColor(color));
    }
}
