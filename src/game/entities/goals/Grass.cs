namespace Tesmer;

/// <summary>Grows on the road. A group of cars that touches it when it leaves lets it spread over all cells of the group.</summary>
public sealed class Grass : Entity
{
    private static readonly List<Cell> _plantCells = [];

    public override EntityType Type => EntityType.Grass;

    public override bool Target => true;

    public override int Score => Configs.GrassScore;

    protected override DoubleColor ScoreColor => MainGameConfig.Instance.GrassScoreColor;

    public void Construct()
    {
        if (EntityStatics.AddStatic(Type, _plantCells.Clear) && Board.TargetType == TargetType.PlantGrass)
            Board.SetMatched(PlantAll).SetHighlightTargets(HighlightAll);
    }

    /// <summary>Plants a cell, and counts that for the goal as long as it asks for more.</summary>
    /// <returns>When the tuft that counts has arrived; below 0 when none flies.</returns>
    public static float Plant(Cell cell) => Board.CreateGrass(cell.Row, cell.Column).OnPlanted();

    /// <summary>Grass jumps up with what stands on it.</summary>
    private static void HighlightAll(Callback callback)
    {
        List<Entity> grass = Board.GetEntities(EntityType.Grass);
        Board.HighlightTargets(grass.Count, i =>
        {
            grass[i].Cell!.HighlightJump();
            return grass[i].OnHighlight(i, Board.IsSkipLayout);
        }, callback);
    }

    private static void PlantAll(IReadOnlyList<Cell> matchingCells, Callback callback)
    {
        _plantCells.Clear();
        if (matchingCells.Any(cell => cell.HasEntity(EntityType.Grass)))
            _plantCells.AddRange(matchingCells.Where(cell => cell.EnableToAdd(EntityType.Grass)));
        if (_plantCells.Count == 0)
        {
            callback();
            return;
        }
        GroundSweep.Play(MainGameConfig.Instance.GrassPlantDelayTime, _plantCells.Count, static i => Plant(_plantCells[i]), callback);
    }

    private float OnPlanted()
    {
        Stage.Sound.Play("Grass");
        SpawnScore(0);
        if (TargetController.Instance!.Finished || Board.TargetType != TargetType.PlantGrass)
            return -1;
        StageObject tuft = EntityFactory.Instance.Grass.Create(Game.EffectParent);
        tuft.Transform.Position = Transform.Position;
        return PlayCollect(tuft, 0, () => MainGameEvent.Broadcast(MainGameEventID.GrassPlanted));
    }
}
