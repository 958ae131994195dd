namespace Tesmer;

/// <summary>Grows on the road. A group of cars that touches it when it leaves lets it spread over all cells of the group.</summary>
public sealed class Grass : Entity
{
    public override EntityType Type => EntityType.Grass;

    public override bool Target => true;

    public override int Score => Configs.GrassScore;

    protected override DoubleColor ScoreColor => MainGameConfig.Instance.GrassScoreColor;

    public void Construct()
    {
        if (Board.IsFirst(Type) && Board.TargetType == TargetType.PlantGrass)
            Board.SetMatched(PlantAll).SetHighlightTargets(HighlightAll);
    }

    /// <summary>Plants a cell, and counts that for the goal as long as it asks for more.</summary>
    /// <param name="isSwept">A police car plants many in no time: they are heard once for several.</param>
    /// <returns>When the tuft that counts has arrived; below 0 when none flies.</returns>
    public static float Plant(Cell cell, bool isSwept = false) => cell.Board.CreateGrass(cell.Row, cell.Column).OnPlanted(isSwept);

    /// <summary>Grass jumps up with what stands on it.</summary>
    private void HighlightAll(Callback callback)
    {
        List<Entity> grass = Board.GetEntities(EntityType.Grass);
        Board.HighlightTargets(grass.Count, i =>
        {
            grass[i].Cell!.HighlightJump();
            return grass[i].OnHighlight(i, Board.IsSkipLayout);
        }, callback);
    }

    private void PlantAll(IReadOnlyList<Cell> matchingCells, Callback callback)
    {
        Cell[] cells = matchingCells.Any(static cell => cell.HasEntity(EntityType.Grass))
            ? [.. matchingCells.Where(static cell => cell.EnableToAdd(EntityType.Grass))]
            : [];
        if (cells.Length == 0)
        {
            callback();
            return;
        }
        GroundSweep.Play(Game, MainGameConfig.Instance.GrassPlantDelayTime, cells.Length, i => Plant(cells[i]), callback);
    }

    private float OnPlanted(bool isSwept)
    {
        if (isSwept)
            SoundManager.PlaySingleSound("Grass");
        else
            Stage.Sound.Play("Grass");
        SpawnScore(0);
        if (Board.TargetController.Finished || Board.TargetType != TargetType.PlantGrass)
            return -1;
        StageObject tuft = EntityFactory.Instance.Grass.Create(Game.Effects.Parent);
        tuft.Transform.Position = Transform.Position;
        return PlayCollect(tuft, 0, () => Board.CountForGoal(Type));
    }
}
