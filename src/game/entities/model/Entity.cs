using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Anything that stands on a board. The board speaks to it only through what can be overridden here: may others come, what
/// is its colour, how does it take a hit.
/// </summary>
public abstract partial class Entity : Component
{
    public const int DefaultScore = 100;
    public const float DestroyedTime = 0.2f;

    public static readonly int ColorCount = Enums.EntityColorCount;

    private float _touchedAnimTime;
    private Vector3 _localScale = Vector3.One;
    private SortingAdapter? _sortingAdapter;

    /// <summary>The cell in which it stands; none while it is on its way off the board.</summary>
    public Cell? Cell { get; set; }

    public int Row { get; private set; }

    public int Column { get; private set; }

    /// <summary>Takes part in the show with which a board opens.</summary>
    public bool IsLayoutEnabled { get; set; } = true;

    public abstract EntityType Type { get; }

    public EntityLayer Layer => Type.GetEntityLayer();

    /// <summary>Whether a level can ask for it.</summary>
    public virtual bool Target => false;

    public virtual Direction Direction => Direction.None;

    public virtual EntityColor Color => EntityColor.None;

    public virtual int Score => DefaultScore;

    /// <summary>The hits it has taken that its text in a level can't say.</summary>
    public virtual int Hits => 0;

    /// <summary>Whether the police cars at the end of a level aim at it.</summary>
    public virtual bool HasBonusScore => false;

    /// <summary>Whether a tap makes it answer.</summary>
    public virtual bool Touchable => false;

    public virtual bool LayoutEnabled => IsLayoutEnabled && Layer > EntityLayer.ObjectBelow;

    public virtual bool CanHighlightJump => IsLayoutEnabled && Layer == EntityLayer.Object;

    /// <summary>The board for which it was built.</summary>
    public Board Board { get; private set; } = null!;

    protected IGame Game => Board.Game;

    /// <summary>The middle of its cell, or where it is without one.</summary>
    public Vector3 Position => Cell?.Position ?? Transform.Position;

    /// <summary>Where its score is shown.</summary>
    protected virtual Vector3 ScorePosition => Position;

    /// <summary>The digits of its score, and their outline.</summary>
    protected virtual DoubleColor ScoreColor => EffectFactory.Instance.GetScoreColor(Color);

    public virtual int SortingOrder => Sorting.SortingOrder;

    private SortingAdapter Sorting => _sortingAdapter ??= SortingAdapter.Create(Object);

    public void Set(Board board, int row, int column) => (Board, Row, Column) = (board, row, column);

    /// <summary>Whether a vehicle of a kind may drive onto its cell; none stands for any ordinary one.</summary>
    public virtual bool EnableToEnter(EntityType type, Direction direction) => Layer != EntityLayer.Object;

    /// <summary>Whether a hint may end on its cell.</summary>
    public virtual bool EnableToHint(Direction direction) => Layer != EntityLayer.Object;

    /// <summary>Whether a thing of a kind may come onto its cell.</summary>
    public virtual bool EnableToAdd(EntityType type) => type != Type && type.GetEntityLayer() != Layer;

    /// <summary>It has come into a cell: time to take others along.</summary>
    public virtual void OnEntered() { }

    public virtual void OnLeft() { }

    /// <summary>Takes a hit and answers how long that takes; below 0 when the hit doesn't concern it.</summary>
    public virtual float OnDamaged(DamageType damageType, DamageInfo damageInfo) => -1;

    /// <summary>The game begins.</summary>
    public virtual void OnPlay(bool isTutorial) { }

    public virtual void OnTutorialFinished() { }

    public virtual void SetSortingOrder(int order) => Sorting.SortingOrder = order;

    public void RemoveFromCell() => Cell?.Remove(this);

    public void SetCell(Cell cell)
    {
        if (cell == Cell)
            return;
        RemoveFromCell();
        cell.Add(this);
    }

    /// <summary>Its text in a level file, as it stands now.</summary>
    public virtual string Serialize() => Type.ToId().ToText();

    /// <summary>Makes it vanish without putting it to rest.</summary>
    public void Hide()
    {
        _localScale = Transform.LocalScale;
        Transform.LocalScale = Vector3.Zero;
    }

    public void Show() => Transform.LocalScale = _localScale;

    /// <summary>A tap: it answers unless it is still answering.</summary>
    public void OnTouched()
    {
        if (_touchedAnimTime <= 0)
            _touchedAnimTime = PlayTouchedAnimation();
    }

    protected virtual float PlayTouchedAnimation() => 0;

    /// <summary>Calls back by the game's time, also when the entity is gone by then.</summary>
    protected void DelayCall(float delay, Callback callback) => Game.DelayCall(delay, callback);

    /// <summary>Calls back unless the entity is gone by then.</summary>
    protected void SelfDelayCall(float delay, Callback callback) => Object.DelayCallFunc(delay, callback);

    /// <inheritdoc cref="IGame.AddScore"/>
    protected void SpawnScore(float delay, bool isSmall = true)
    {
        (int score, Vector3 position, DoubleColor colors) = (Score, ScorePosition, ScoreColor);
        DelayCall(delay, () => Game.AddScore(score, position, colors, isSmall));
    }

    /// <summary>Shrinks away and is gone.</summary>
    protected float PlayDestroyed()
    {
        Object.ScaleTo(0, DestroyedTime).SetFinishType(FinishType.DestroyStageObject);
        return DestroyedTime;
    }

    protected override void OnFrame()
    {
        if (_touchedAnimTime > 0)
            _touchedAnimTime -= Stage.Time.Delta;
    }
}
