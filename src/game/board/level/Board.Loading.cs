namespace Tesmer;

// How a level's text becomes a board.
public sealed partial class Board
{
    private readonly EntityColor[] _swapColors = [.. Enums.EntityColors];

    /// <summary>The level while it is being built.</summary>
    internal LevelData? LevelData { get; private set; }

    /// <summary>Builds a level.</summary>
    /// <param name="variant">Which of the level's kinder boards, from 1; 0 for the one as it was made.</param>
    /// <param name="callback">Called when the board has been shown.</param>
    public void Load(LevelData levelData, int variant, Callback callback)
    {
        GameController rules = Game.GameController;
        LevelData = levelData;
        TargetType = levelData.TargetType;
        _colorDecision = new FixedColorDecision(levelData.CarRates, rules.ColorRepeat, rules.MaxSameColor);
        if (rules.SwapColorEnabled)
            ShuffleColors(levelData);
        Random = new Chance(Stage.Random.Range(0, int.MaxValue));
        Place(rules.BoardOffset);
        ApplyVariant(levelData, variant);
        CreateCells(levelData);
        BrowseCells(cell =>
        {
            CreateEntities(cell, levelData.Cells[cell.Row, cell.Column]);
            return true;
        });
        RemoveColorEnabled &= rules.RemoveColorEnabled;
        Events.Broadcast(MainGameEventID.BoardLoaded);
        FindIdleDeployers();
        _carMoveController = new SequenceMoveController(Cells, static vehicle => vehicle.TryMoveEnabled);
        if (!RemoveColorEnabled)
            _colorDecision.SetColorAccepter(IsColorWanted);
        new StageObject("Streets", Transform).Add<BoardPicture>(picture => picture.Construct(this));
        LevelData = null;
        _isDirtyProcess = false;
        Layout(callback);
    }

    /// <summary>Says beforehand what each colour of the level's text stands for.</summary>
    public void SetColors(EntityColor[] colors) => colors.CopyTo(_swapColors, 0);

    /// <summary>Levels come in other colours each time: gives the one for a colour of the level's text.</summary>
    public EntityColor SwapColor(EntityColor color) => color == EntityColor.None ? color : _swapColors[(int)color];

    /// <summary>Builds a thing from its text in a level; none for a kind that no level can place.</summary>
    public Entity? CreateEntity(int row, int column, string text)
    {
        var numbers = new int[LevelData.MaxParts];
        Array.Resize(ref numbers, LevelData.SplitParams(text, numbers));
        return EntityKinds.Create(this, row, column, numbers);
    }

    private void CreateEntities(Cell cell, string text)
    {
        if (LevelData.IsNullOrEmptyCell(text))
            return;
        foreach (string entity in text.Split(LevelData.EntitySeparator))
            CreateEntity(cell.Row, cell.Column, entity);
    }

    /// <summary>The colours of the level change places, except that of a goal that has one.</summary>
    private void ShuffleColors(LevelData levelData)
    {
        EntityColor[] colors = [.. _swapColors.Where(color => levelData.CarRates[(int)color] > 0 && color != TargetType.GetEntityColor())];
        EntityColor[] shuffled = [.. colors];
        shuffled.Swap();
        for (int i = 0; i < colors.Length; i++)
            _swapColors[(int)colors[i]] = shuffled[i];
    }

    /// <summary>
    /// Makes all boards so small that the largest one fits, and stands this one in the middle of its room. There it stays: when the
    /// window becomes narrower, <see cref="LevelCamera"/> keeps it in view.
    /// </summary>
    private void Place(Vector2 offset)
    {
        float width = Context.MainCamera!.GetWidth() - 2 * MainGameConfig.Instance.BoardHorizontalPadding;
        float cellSize = MathF.Min(width / Configs.BoardMaxColumn, (Game.BoardTop - Game.BoardBottom) / Configs.BoardMaxRow);
        float scale = MathF.Min(cellSize / UnscaledCellSize, 1);
        Transform.SetScale(scale);
        Game.Effects.Parent.SetScale(scale);
        Transform.Position = new Vector3(offset.X, (Game.BoardBottom + Game.BoardTop) / 2 + offset.Y, 0);
    }

    /// <summary>Puts the cars of a kinder board into the cells: in the place of a car, or besides what is there.</summary>
    private static void ApplyVariant(LevelData levelData, int variant)
    {
        if (variant < 1 || levelData.VariantDatas.Count == 0)
            return;
        foreach (VariantItemData item in levelData.VariantDatas.ForceGet(variant - 1)!.ItemDatas)
        {
            string car = LevelData.Serialize(EntityType.Car, item.Color, item.Direction);
            ref string cell = ref levelData.Cells[item.Row, item.Column];
            string[] entities = LevelData.IsNullOrEmptyCell(cell) ? [] : cell.Split(LevelData.EntitySeparator);
            int old = Array.FindIndex(entities, entity => entity.StartsWith($"{EntityType.Car.ToId().ToText()}{LevelData.ParamSeparator}", StringComparison.Ordinal));
            if (old < 0)
                entities = [.. entities, car];
            else
                entities[old] = car;
            cell = string.Join(LevelData.EntitySeparator, entities);
        }
    }

    private void CreateCells(LevelData levelData)
    {
        Cells = new Cell?[levelData.Cells.GetRowCount(), levelData.Cells.GetColumnCount()];
        for (int row = 0; row < RowCount; row++)
            for (int column = 0; column < ColumnCount; column++)
                if (levelData.Cells[row, column] != LevelData.NullCell)
                    Cells[row, column] = new Cell(this, row * ColumnCount + column, row, column, GetCellPosition(row, column));
    }
}
