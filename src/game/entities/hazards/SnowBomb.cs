/*
 * Supplies the snow bomb's settings and its way of spreading to Bomb. Spread handles the bomb's
 * own cell and then the neighbours, and Spawn lays snow with a sparkle where the ground allows it.
 */
namespace Tesmer;

/// <summary>Lets snow fall on its cell and those beside it.</summary>
public sealed class SnowBomb : Bomb
{
    private const int Frames = 8;

    private static MainGameConfig Config => MainGameConfig.Instance;

    public override EntityType Type => EntityType.SnowBomb;

    public override int Score => Config.SnowBombScore;

    protected override DamagedDelayTime DamagedDelayTime => Config.SnowBombDamagedDelayTime;

    protected override float EffectDelayTime => Config.SnowBombEffectDelayTime;

    protected override float SpawnDelayTime => Config.SnowBombSpawnDelayTime;

    /// <summary>
    /// Eight pictures at the configured time each; at 0.05 s a picture it would be 0.4 s.
    /// </summary>
    protected override float SpreadTime => Frames * Config.SnowBombSpreadFrameDuration;

    protected override Template BurstEffect => EffectFactory.Instance.SnowBomb;

    protected override void Spread(Cell cell)
    {
        Spawn(cell);
        Board.BrowseNeighbourCells(cell.Row, cell.Column, (beside, _) =>
        {
            Spawn(beside);
            // True keeps the walk going, so a cell that Spawn skips doesn't keep the rest from
            // getting snow.
            return true;
        });
    }

    /// <summary>Where snow or grass lies already, none stays. It falls on flower beds, too.</summary>
    private void Spawn(Cell cell)
    {
        if (cell.GroundAbove != null)
            return;
        Board.CreateEntity<Snow>(EntityFactory.Instance.Snow, cell.Row, cell.Column).Construct();
        Snow.Sparkle(Game.Effects.Parent, cell.Position, Config.SnowBombSpreadFrameDuration);
    }
}
