namespace Tesmer;

/// <summary>The shape of the window. Players may change it at any time.</summary>
public static class DetectResolution
{
    private const float Epsilon = 0.005f;

    private static readonly float[] _tabletAspects = [2f / 3, 3f / 2, 3f / 4, 4f / 3];

    /// <summary>Whether the window has the shape of a tablet.</summary>
    public static bool IsTablet
    {
        get
        {
            float aspect = (float)Stage.Screen.WindowWidth / Stage.Screen.WindowHeight;
            return Array.Exists(_tabletAspects, tablet => MathF.Abs(aspect - tablet) <= Epsilon);
        }
    }

    /// <summary>How much more than on a usual screen a camera has to see from top to bottom, so that the whole width stays in view.</summary>
    public static float OrthographicSize => Screen.WidestAspect / Stage.Screen.Aspect;
}
