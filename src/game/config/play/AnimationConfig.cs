namespace Tesmer;

/// <summary>The movements that the game plays by name on one object. They write sizes and angles as they are and leave the last ones there.</summary>
public sealed class AnimationConfig : SingletonTableAsset<AnimationConfig>
{
    private static readonly CurveSet Nothing = new("", []);

    // Popups that come

    public CurveSet ShowShadowCurves { get; private set; } = Nothing;
    public CurveSet ShowPopupCurves { get; private set; } = Nothing;
    public CurveSet ShowTopCurves { get; private set; } = Nothing;
    public CurveSet ShowMiddleCurves { get; private set; } = Nothing;
    public CurveSet ShowBottomCurves { get; private set; } = Nothing;
    public CurveSet ShowTitleCurves { get; private set; } = Nothing;
    public CurveSet ShowButtonCurves { get; private set; } = Nothing;
    public CurveSet ShowCloseCurves { get; private set; } = Nothing;

    // Popups that go

    public CurveSet HideShadowCurves { get; private set; } = Nothing;
    public CurveSet HidePopupCurves { get; private set; } = Nothing;

    // Nobody plays these yet

    public CurveSet OpenRootCurves { get; private set; } = Nothing;
    public CurveSet OpenContentTopCurves { get; private set; } = Nothing;
    public CurveSet OpenContentMiddleCurves { get; private set; } = Nothing;
    public CurveSet OpenCloseButtonCurves { get; private set; } = Nothing;
    public CurveSet OpenButtonCurves { get; private set; } = Nothing;

    // Lucky cards

    public CurveSet SelectCardCurves { get; private set; } = Nothing;
    public CurveSet ResetCardCurves { get; private set; } = Nothing;
    public CurveSet RotationZ1Curves { get; private set; } = Nothing;
    public CurveSet RotationZ2Curves { get; private set; } = Nothing;
    public CurveSet CardIdleCurves { get; private set; } = Nothing;

    // The board

    public CurveSet VehicleIdle { get; private set; } = Nothing;
    public CurveSet VehicleDamaged { get; private set; } = Nothing;
    public CurveSet CarStuck { get; private set; } = Nothing;
    public CurveSet CarStop { get; private set; } = Nothing;
    public CurveSet RootCarStop { get; private set; } = Nothing;
    public CurveSet CarMatching { get; private set; } = Nothing;
    public CurveSet CarHint { get; private set; } = Nothing;
    public CurveSet TrainIdle { get; private set; } = Nothing;
    public CurveSet TrafficConeDamaged { get; private set; } = Nothing;
    public CurveSet LockerDamaged { get; private set; } = Nothing;
    public CurveSet ContainerDamaged { get; private set; } = Nothing;
    public CurveSet BarrierDamaged { get; private set; } = Nothing;
    public CurveSet FireTruckRepair { get; private set; } = Nothing;
    public CurveSet FountainDamaged { get; private set; } = Nothing;
    public CurveSet BatteryCarIcon { get; private set; } = Nothing;

    protected override void OnLoad()
    {
        foreach (string file in Assets.Files("motion/sets", "*.curves"))
            AssetText.Take(this, MotionFile.Load(file));
    }
}
