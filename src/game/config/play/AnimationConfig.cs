namespace Tesmer;

/// <summary>The movements that the game plays by name on one object. They write sizes and angles as they are and leave the last ones there.</summary>
public sealed class AnimationConfig : SingletonTableAsset<AnimationConfig>
{
    // Popups that come. Today PopupSpring moves them all, and nobody plays the sets of popups.

    public IReadOnlyList<PropertyCurve> ShowShadowCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ShowPopupCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ShowTopCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ShowMiddleCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ShowBottomCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ShowTitleCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ShowButtonCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ShowCloseCurves { get; private set; } = [];

    // Popups that go

    public IReadOnlyList<PropertyCurve> HideShadowCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> HidePopupCurves { get; private set; } = [];

    // Popups that unfold

    public IReadOnlyList<PropertyCurve> OpenRootCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> OpenContentTopCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> OpenContentMiddleCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> OpenCloseButtonCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> OpenButtonCurves { get; private set; } = [];

    // Lucky cards

    public IReadOnlyList<PropertyCurve> SelectCardCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ResetCardCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> RotationZ1Curves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> RotationZ2Curves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> CardIdleCurves { get; private set; } = [];

    // The board

    public IReadOnlyList<PropertyCurve> VehicleIdle { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> VehicleDamaged { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> CarStuck { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> CarStop { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> RootCarStop { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> CarMatching { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> CarHint { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> TrainIdle { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> TrafficConeDamaged { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> LockerDamaged { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ContainerDamaged { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> BarrierDamaged { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> FireTruckRepair { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> FountainDamaged { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> BatteryCarIcon { get; private set; } = [];

    protected override void OnLoad()
    {
        foreach (string file in Assets.Files("motion/sets", "*.curves"))
            AssetText.Take(this, MotionFile.Load(file));
    }
}
