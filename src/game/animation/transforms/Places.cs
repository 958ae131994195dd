namespace Tesmer.Actions;

/// <summary>Reads and writes the place of an object, in its parent or in the world.</summary>
internal static class Places
{
    public static Vector3 GetPlace(this Transform transform, bool isLocal) => isLocal ? transform.LocalPosition : transform.Position;

    public static void SetPlace(this Transform transform, Vector3 place, bool isLocal)
    {
        if (isLocal)
            transform.LocalPosition = place;
        else
            transform.Position = place;
    }
}
