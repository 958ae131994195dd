/*
 * Supplies the timings and burst effect that Bomb runs on, and paints neighbouring cars in its
 * Spread step. For each car that can change colour, Paint plays a splash in two halves, first at
 * the bomb and then at the car, while a separate delayed call recolours the car.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Paints the cars beside it.</summary>
public sealed class ColorBomb : Bomb
{
    private const int Frames = 11;

    /// <summary>The paint is on its way for so many pictures.</summary>
    private const int FlightFrames = 4;

    private EntityColor _color = EntityColor.None;

    private static MainGameConfig Config => MainGameConfig.Instance;

    public override EntityType Type => EntityType.ColorBomb;

    public override int Score => Config.ColorBombScore;

    protected override DamagedDelayTime DamagedDelayTime => Config.ColorBombDamagedDelayTime;

    protected override float EffectDelayTime => Config.ColorBombEffectDelayTime;

    protected override float SpawnDelayTime => Config.ColorBombSpawnDelayTime;

    /// <summary>
    /// With a frame of 0.05 seconds this gives 0.55 seconds, of which the first 0.2 pass before the
    /// cars change colour.
    /// </summary>
    protected override float SpreadTime => Frames * Config.ColorBombSpreadFrameDuration;

    protected override Template BurstEffect => EffectFactory.Instance.ColorBomb;

    public void Construct(EntityColor color)
    {
        _color = color;
        Board.AddColor(color);
        Object.GetInChildren<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetColorBomb(color);
    }

    public override string Serialize() => LevelData.Serialize(Type, _color.ToId());

    /// <summary>
    /// Takes back the colour that Construct added to the board.
    /// </summary>
    protected override void OnBurst() => Board.RemoveColor(_color);

    protected override void Spread(Cell cell) => Board.BrowseNeighbourCells(cell.Row, cell.Column, (beside, way) =>
    {
        if (beside.GetCar() is { CanBeChangedColor: true } car)
            Paint(car, way);
        return true;
    });

    private void Paint(Car car, Direction way)
    {
        EffectFactory factory = EffectFactory.Instance;
        float frame = Config.ColorBombSpreadFrameDuration;
        // Hangs under the effects and not under the bomb, which is destroyed right after Spread;
        // it removes itself at the end of its own sequence.
        StageObject splash = factory.ColorBombSpread.Create(Game.Effects.Parent);
        splash.Transform.Position = Transform.Position;
        SpriteRenderer picture = splash.GetInChildren<SpriteRenderer>()!;
        picture.FlipX = way.IsLeft();
        // Without a colour the pictures keep their own tint.
        if (_color != EntityColor.None)
            picture.Color = factory.GetDigitColor(_color);
        Vector3 end = car.Position;
        splash.PlayAction(Sequence.Create(
            ActionHelper.CreateSpriteAnimation(picture, factory.GetColorBombSpreadStartSprites(way), frame),
            CallFunc.Create(() =>
            {
                // The second half is shown on the car and is the same for all directions, so the
                // mirroring for the left is undone.
                splash.Transform.Position = end;
                picture.FlipX = false;
            }),
            ActionHelper.CreateSpriteAnimation(picture, factory.ColorBombSpreadEndSprites, frame),
            CallFunc.Create(splash.Destroy)));
        EntityColor color = _color;
        // The car may be gone by the time the paint lands; then nothing is recoloured.
        DelayCall(FlightFrames * frame, () => car.OrNone()?.ChangeColor(color));
    }
}
