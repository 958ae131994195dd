namespace Tesmer;

public static partial class ExtensionMethods
{
    public static void SetColor(this LineRenderer line, Color color) => (line.StartColor, line.EndColor) = (color, color);

    public static void SetWidth(this LineRenderer line, float width) => (line.StartWidth, line.EndWidth) = (width, width);

    public static void SetPositions(this LineRenderer line, Vector3 start, Vector3 end) => line.SetPositions([start.AsVector2(), end.AsVector2()]);
}
