namespace Tesmer;

/// <summary>
/// A square of a board with what stands on it, from the ground up. On each layer the newest thing counts; what it covers is
/// there again when it leaves. Browsing calls end at the first answer that is true.
/// </summary>
public abstract class BaseCell(int id, int row, int column, Vector3 position)
{
    private readonly List<Entity> _entities = [];

    /// <summary>Row times columns plus column: rises in the order in which one reads.</summary>
    public int Id => id;

    /// <summary>0 is the uppermost.</summary>
    public int Row => row;

    public int Column => column;

    /// <summary>The middle in the world.</summary>
    public Vector3 Position => position;

    /// <summary>A mark of the bonus at the end of a level: already driven over.</summary>
    public bool Damaged { get; set; }

    public Entity? Ground => this[EntityLayer.Ground];

    public Entity? GroundAbove => this[EntityLayer.GroundAbove];

    public Entity? ObjectBelow => this[EntityLayer.ObjectBelow];

    public Entity? Object => this[EntityLayer.Object];

    /// <summary>The colour that a player sees here: a container hides what is below.</summary>
    public EntityColor Color => GetEntityAbove(EntityType.Container)?.Color ?? Object?.Color ?? EntityColor.None;

    /// <summary>The same, only of a thing that the level asks for.</summary>
    public EntityColor TargetColor => HasEntityAbove(EntityType.Container) || Object is not { Target: true } target ? EntityColor.None : target.Color;

    public Entity? this[EntityLayer layer]
    {
        get
        {
            for (int i = _entities.Count - 1; i >= 0; i--)
                if (_entities[i].Layer == layer && _entities[i].Exists())
                    return _entities[i];
            return null;
        }
    }

    public bool IsAt(int atRow, int atColumn) => row == atRow && column == atColumn;

    public int GetDistance(BaseCell other) => Math.Abs(other.Row - row) + Math.Abs(other.Column - column);

    /// <summary>The way to a cell in the same row or column; none to any other.</summary>
    public Direction GetDirectionTo(BaseCell other) => new Point(row, column).GetDirectionTo(new Point(other.Row, other.Column));

    public abstract void Add(Entity entity);

    public virtual void Remove(Entity entity) => _entities.Remove(entity);

    public bool HasObject() => Object != null;

    public bool HasBlock() => Object is Block;

    /// <summary>The deployer here, also one that is covered.</summary>
    public Deployer? GetDeployer() => GetEntity(EntityType.Deployer) as Deployer;

    /// <summary>Where a car could be sent from here; none without a free deployer.</summary>
    public Direction GetDeployDirection() => HasObject() ? Direction.None : GetDeployer()?.Direction ?? Direction.None;

    public bool HasEntity(EntityType type) => GetEntity(type) != null;

    /// <summary>The lowest thing of a kind.</summary>
    public Entity? GetEntity(EntityType type)
    {
        foreach (Entity entity in _entities)
            if (entity.Type == type && entity.Exists())
                return entity;
        return null;
    }

    /// <summary>The uppermost thing that is accepted.</summary>
    public Entity? GetEntity(Func<Entity, bool> accept)
    {
        for (int i = _entities.Count - 1; i >= 0; i--)
            if (_entities[i].OrNone() is { } entity && accept(entity))
                return entity;
        return null;
    }

    /// <summary>A thing of a kind that lies on the object.</summary>
    public Entity? GetEntityAbove(EntityType type) => type.GetEntityLayer() > EntityLayer.Object ? GetEntity(type) : null;

    public bool HasEntityAbove(EntityType type) => GetEntityAbove(type) != null;

    /// <summary>The component of the uppermost thing that has one.</summary>
    public T? GetComponent<T>() where T : class
    {
        for (int i = _entities.Count - 1; i >= 0; i--)
            if (_entities[i].OrNone()?.Object.Get<T>() is { } component)
                return component;
        return null;
    }

    /// <summary>Whether a vehicle of a kind may drive in; none stands for any ordinary one.</summary>
    public bool EnableToEnter(EntityType type, Direction direction)
    {
        foreach (Entity entity in _entities)
            if (entity.Exists() && !entity.EnableToEnter(type, direction))
                return false;
        return true;
    }

    /// <summary>Whether a hint may end here.</summary>
    public bool EnableToHint(Direction direction)
    {
        foreach (Entity entity in _entities)
            if (entity.Exists() && !entity.EnableToHint(direction))
                return false;
        return true;
    }

    /// <summary>Whether a thing of a kind may be put here.</summary>
    public bool EnableToAdd(EntityType type)
    {
        foreach (Entity entity in _entities)
            if (entity.Exists() && !entity.EnableToAdd(type))
                return false;
        return true;
    }

    /// <summary>Goes from the ground up.</summary>
    public bool BrowseEntities(Func<Entity, bool> func) => Browse(func, EntityLayer.Ground);

    /// <summary>Goes from the top down. Things may leave meanwhile.</summary>
    public bool BrowseEntitiesTopDown(Func<Entity, bool> func)
    {
        for (int i = _entities.Count - 1; i >= 0; i--)
            if (i < _entities.Count && _entities[i].OrNone() is { } entity && func(entity))
                return true;
        return false;
    }

    /// <summary>Goes over what lies on the object.</summary>
    public bool BrowseObjectAboves(Func<Entity, bool> func) => Browse(func, EntityLayer.ObjectAbove);

    public void HighlightJump()
    {
        BrowseObjectAboves(static entity =>
        {
            entity.OnHighlightJump();
            return false;
        });
        Object?.OnHighlightJump();
    }

    /// <summary>Puts a thing onto its layer and gives it its order in the picture.</summary>
    protected void File(Entity entity, int startSortingOrder)
    {
        AddToLayer(entity);
        entity.SetSortingOrder(startSortingOrder + SortingOrders.Get(entity.Layer, row));
    }

    /// <summary>Puts a part of a larger thing onto a layer; its whole has its order already.</summary>
    protected void AddToLayer(Entity entity)
    {
        int index = _entities.Count;
        while (index > 0 && _entities[index - 1].Layer > entity.Layer)
            index--;
        _entities.Insert(index, entity);
    }

    private bool Browse(Func<Entity, bool> func, EntityLayer lowest)
    {
        for (int i = 0; i < _entities.Count; i++)
            if (_entities[i].Layer >= lowest && _entities[i].OrNone() is { } entity && func(entity))
                return true;
        return false;
    }
}
