namespace Tesmer;

/// <summary>The land of a map as wide windows show it: mirrored on both sides. What stands at the same place in all its parts belongs to the land.</summary>
internal static class MirroredLand
{
    /// <param name="land">An object in the middle of the map.</param>
    /// <param name="edge">How far from there the map ends and its mirror image begins.</param>
    /// <returns>The land itself, then its mirrored parts.</returns>
    public static Transform[] PartsOf(Transform land, float edge) => [land, Mirror(land, -edge), Mirror(land, edge)];

    private static Transform Mirror(Transform land, float edge)
    {
        Transform mirrored = new StageObject("mirrored", land).Transform;
        (mirrored.LocalPosition, mirrored.LocalScale) = (new Vector3(2 * edge, 0, 0), new Vector3(-1, 1, 1));
        return mirrored;
    }
}
