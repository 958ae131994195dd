/*
 * Keeps a cloud that spreads to a neighbouring cell before a move. Construct enters it in the
 * Spreader shared through the board, which picks the clouds in random order and calls TrySpawn
 * until one finds room. OnDamaged takes the cloud out again and makes the spreader pause once:
 * blown away during move 3, nothing grows before move 4, but growth may resume before move 5.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>A cloud that nobody can drive through. It grows until somebody blows it away.</summary>
public sealed class Smog : Entity
{
    private const float GrowTime = 0.2f;
    private const int SpawnPriority = 30;

    private Spreader<Smog> _spreader = null!;

    public override EntityType Type => EntityType.Smog;

    public override int Score => MainGameConfig.Instance.SmogScore;

    public override bool HasBonusScore => true;

    /// <summary>It is there with the board.</summary>
    public override bool LayoutEnabled => false;

    protected override DoubleColor ScoreColor => MainGameConfig.Instance.SmogScoreColor;

    public void Construct()
    {
        _spreader = Board.Share(() => new Spreader<Smog>(Board, SpawnPriority, static (smog, callback) => smog.TrySpawn(callback), static smog => smog.Play()));
        _spreader.Add(this);
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (damageType != DamageType.MatchingAdjacent && !damageType.IsSpecialCarOrRoadRoller())
            return -1;
        Stage.Sound.Play("SmogOff");
        SpawnScore(0);
        _spreader.OnDestroyed(this);
        RemoveFromCell();
        Object.Get<PingPongZoom>()?.Enabled = false;
        return PlayDestroyed();
    }

    /// <summary>
    /// True means that callback will follow once the new cloud has grown. On false it must not be
    /// called, since the spreader then tries another cloud or calls it itself.
    /// </summary>
    private bool TrySpawn(Callback callback)
    {
        Cell? free = null;
        Board.BrowseRandomNeighbourCells(Cell!, (cell, _) =>
        {
            free = cell.EnableToAdd(EntityType.Smog) ? cell : null;
            // Goes on while no room is found and stops at the first cell that takes smog.
            return free == null;
        });
        if (free == null)
            return false;
        Board.CreateEntity<Smog>(EntityFactory.Instance.Smog, free.Row, free.Column, static cloud => cloud.Construct()).OnSpawned(callback);
        return true;
    }

    private void OnSpawned(Callback callback)
    {
        Transform.SetScale(0);
        Object.ScaleTo(1, GrowTime);
        // The pulsing starts only after the growing, so that the two don't change the scale
        // together. Clouds there from the beginning get Play from the spreader instead.
        DelayCall(GrowTime, () =>
        {
            Stage.Sound.Play("Smog");
            Play();
            callback();
        });
    }

    private void Play() => Object.Add<PingPongZoom>(static zoom => zoom.Construct(0.9f, 1, 1, 0.9f, 1));
}
