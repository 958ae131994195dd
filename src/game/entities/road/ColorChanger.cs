/*
 * Holds a bus or a differently coloured car that arrives on an empty cell, and repaints the car
 * before play goes on. IsBlock picks who is held, then OnVehicleEntered repaints and passes
 * control on through the callback. Construct must run first, as both the picture and the
 * comparison rest on the colour it stores.
 */
namespace Tesmer;

/// <summary>Paints each car that drives in.</summary>
public sealed class ColorChanger : Entity, IMoveBlocker
{
    private const float PaintedDelay = 0.1f;
    private const float OtherDelay = 0.2f;

    private EntityColor _color = EntityColor.None;

    public override EntityType Type => EntityType.ColorChanger;

    public override EntityColor Color => _color;

    public bool IsForceStop => true;

    public bool IsDisableMatching => false;

    public void Construct(EntityColor color)
    {
        _color = color;
        Object.GetInChildren<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetColorChanger(color);
    }

    public override string Serialize() => LevelData.Serialize(Type, _color.ToId());

    public override bool EnableToHint(Direction direction) => false;

    /// <summary>A car of its colour drives on, and so does everything that has no colour.</summary>
    public bool IsBlock(Vehicle vehicle) => !Cell!.HasObject() && (vehicle is Joker || vehicle is Car && vehicle.Color != _color);

    public bool IsBlock(SpecialCarType specialCarType, Direction direction) => specialCarType == SpecialCarType.Joker && !Cell!.HasObject();

    public BaseCell? GetNextStartCell(ref Direction direction) => null;

    /// <summary>
    /// The wait is whatever ChangeColor returns plus 0.1, so the callback comes after the repaint;
    /// a bus isn't repainted here and waits 0.2.
    /// </summary>
    public void OnVehicleEntered(Vehicle vehicle, Callback callback) =>
        DelayCall(vehicle is Car car ? car.ChangeColor(_color) + PaintedDelay : OtherDelay, callback);
}
