using Tesmer.Actions;

namespace Tesmer.MiniGames.UnblockCar;

/// <summary>The car that has to get out. Its lamps flash in bursts, and without a pause as soon as it is free.</summary>
public sealed class Ambulance : Car
{
    /// <summary>Its picture. Seasons have another one.</summary>
    public const string Picture = "meta/puzzle-ambulance-side";

    private const float FrameTime = 0.07f;
    private const int Flashes = 3;
    private const float HaloScale = 1.05f;
    private const float HaloTime = 0.4f;

    private RoofLamps _lamps = null!;
    private SpriteRenderer _halo = null!;

    /// <summary>Shines round it, so that everybody knows whom to help.</summary>
    public void ShowHalo()
    {
        _halo.Object.SetActive(true);
        Tween.Scale(_halo.Transform, HaloScale, HaloTime).Ease(EaseType.SineInOut).Repeat(yoyo: true);
    }

    public void HideHalo()
    {
        Tween.Kill(_halo);
        Tween.Alpha(_halo, 0, HaloTime).OnComplete(() => _halo.Object.SetActive(false));
    }

    /// <summary>Sets off with its siren, and calls back when it can't be seen any more.</summary>
    public void MoveOut(Callback callback)
    {
        UnblockCarConfig config = UnblockCarConfig.Instance;
        Flash(Repeat.Create(_lamps.Flash(FrameTime)));
        Stage.Sound.Play("Ambulance");
        Vector3 start = Transform.LocalPosition;
        Vector3 end = start with { X = ((Level.ColumnCount + Data.Length) / 2f + 1) * Configs.BoardCellSize };
        Object.PlayAction(Sequence.Create(
            Delay.Create(config.AmbulanceMoveOutDelayTime),
            Move.Create(Object, start, end, (end.X - start.X) / config.AmbulanceMoveOutSpeed, Easers.SineOut, local: true),
            CallFunc.Create(callback)));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _halo = new StageObject("Halo", Transform).Add<SpriteRenderer>(static halo =>
            (halo.Sprite, halo.SortingOrder) = (Stage.Pictures.Get("meta/puzzle-ambulance-halo"), -1));
        _halo.Object.SetActive(false);
        var roof = new StageObject("Roof", Body.Transform);
        // Lamps are placed as if a car of one cell stood here.
        roof.Transform.LocalPosition = EntityFactory.Feet;
        _lamps = new RoofLamps(roof, "blue", "blue");
        _lamps.Place(Direction.Right, new Vector2(103, 20), new Vector2(103, 36));
        Flash(Repeat.Create(Sequence.Create(Delay.Create(1, 2), Repeat.Create(_lamps.Flash(FrameTime), Flashes))));
    }

    private void Flash(ActionX flashes)
    {
        Body.StopAllActions();
        Body.PlayAction(flashes);
    }
}
