/*
 * Holds the lists of property curves for cards, vehicles and obstacles, one list for each
 * movement. The lists with a private setter begin empty, and OnLoad then hands this object to
 * AssetText.Take once for each entry of Files. The lists for popups have no setter and stay empty.
 * Read a list after loading and not before, since a reference taken earlier may still be the empty
 * one.
 */
namespace Tesmer;

/// <summary>The movements that the game plays by name on one object. They write sizes and angles as they are and leave the last ones there.</summary>
public sealed class AnimationConfig : SingletonTableAsset<AnimationConfig>
{
    /// <summary>The files that hold them.</summary>
    internal static readonly string[] Files =
        ["motion/sets/cards.curves", "motion/sets/lessons.curves", "motion/sets/obstacles.curves", "motion/sets/vehicles.curves"];

    // Lucky cards

    public IReadOnlyList<PropertyCurve> SelectCardCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> ResetCardCurves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> RotationZ1Curves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> RotationZ2Curves { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> CardIdleCurves { get; private set; } = [];

    // The board

    public IReadOnlyList<PropertyCurve> VehicleIdle { get; private set; } = [];
    /// <summary>
    /// Until something is loaded this is an empty list and not null, so code that goes through the
    /// curves finds nothing to move instead of failing. The same holds for its neighbours.
    /// </summary>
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

    // Popups move as PopupSpring says: nothing plays these, and no file can fill them.

    public IReadOnlyList<PropertyCurve> ShowShadowCurves => [];
    /// <summary>
    /// The body gives an empty list at each reading and there is no field behind it. To let a file
    /// fill such a list, it first needs a setter like those above.
    /// </summary>
    public IReadOnlyList<PropertyCurve> ShowPopupCurves => [];
    public IReadOnlyList<PropertyCurve> ShowTopCurves => [];
    public IReadOnlyList<PropertyCurve> ShowMiddleCurves => [];
    public IReadOnlyList<PropertyCurve> ShowBottomCurves => [];
    public IReadOnlyList<PropertyCurve> ShowTitleCurves => [];
    public IReadOnlyList<PropertyCurve> ShowButtonCurves => [];
    public IReadOnlyList<PropertyCurve> ShowCloseCurves => [];
    public IReadOnlyList<PropertyCurve> HideShadowCurves => [];
    public IReadOnlyList<PropertyCurve> HidePopupCurves => [];
    public IReadOnlyList<PropertyCurve> OpenRootCurves => [];
    public IReadOnlyList<PropertyCurve> OpenContentTopCurves => [];
    public IReadOnlyList<PropertyCurve> OpenContentMiddleCurves => [];
    public IReadOnlyList<PropertyCurve> OpenCloseButtonCurves => [];
    public IReadOnlyList<PropertyCurve> OpenButtonCurves => [];

    /// <summary>
    /// The initialisers have run by now, so a list that no file gives stays empty.
    /// </summary>
    protected override void OnLoad()
    {
        // All the files write into this one object. A new file of curves is loaded only once its
        // path stands in Files.
        foreach (string file in Files)
            AssetText.Take(this, file);
    }
}
