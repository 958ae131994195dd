namespace Tesmer;

/// <summary>The order in which things are drawn: lower rows over upper ones, and in a row what is higher over what is lower.</summary>
public static class SortingOrders
{
    public const int UI = 0;
    public const int TutorialOverlay = UI + 1;
    public const int UIAboveTutorialOverlay = TutorialOverlay + 1;

    // The canvases of the main menu, from the lowest to the topmost.
    public const int SortingOrderCanvas1 = 0;
    public const int SortingOrderAvatarOthers = 1;
    public const int SortingOrderAvatar = 2;
    public const int SortingOrderCanvas2 = 3;
    public const int SortingOrderLabelInshop = 4;
    public const int SortingOrderCollectStars = 5;
    public const int SortingOrderBottomMainMenu = 9;

    /// <summary>The canvas of the popups.</summary>
    public const int SortingOrderCanvas3 = 10;

    /// <summary>What a lesson of the menu points at, over its popup.</summary>
    public const int SortingOrderButtonTutorial = 11;

    /// <summary>What is said in passing, over everything else.</summary>
    public const int SortingOrderNotice = 12;

    /// <summary>The highest order on a board.</summary>
    public const int MaxObjectAbove = 977;

    /// <summary>Lifts the small boards of demonstrations over the level.</summary>
    public const int InfoStart = 10000;

    /// <summary>From the objects of a row to those of the next.</summary>
    public const int ObjectStep = 60;

    /// <summary>The order of the first row, and the step from row to row, by layer.</summary>
    private static readonly (int First, int Step)[] _layers = [(0, 1), (20, 2), (50, 3), (100, ObjectStep), (150, ObjectStep), (151, ObjectStep), (152, ObjectStep)];

    public static int Get(EntityLayer layer, int row) => _layers[(int)layer].First + row * _layers[(int)layer].Step;

    public static int GetGround(int row) => Get(EntityLayer.Ground, row);

    public static int GetGroundAbove(int row) => Get(EntityLayer.GroundAbove, row);

    public static int GetObjectBelow(int row) => Get(EntityLayer.ObjectBelow, row);

    public static int GetObject(int row) => Get(EntityLayer.Object, row);

    public static int GetObjectAbove(int row) => Get(EntityLayer.ObjectAbove, row);
}
