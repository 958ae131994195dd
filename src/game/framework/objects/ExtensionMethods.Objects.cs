/*
 * Shorthands that switch, scale, place and mirror stage objects by writing straight to the object
 * or its transform.
 */
namespace Tesmer;

public static partial class ExtensionMethods
{
    public static void SetShow(this StageObject? subject, bool show) => subject?.SetActive(show);

    public static void SetShow(this Component? component, bool show) => component?.Object.SetActive(show);

    public static void ResetScale(this Transform transform) => transform.LocalScale = Vector3.One;

    /// <summary>
    /// Overwrites the sign of X as well, so a positive scale undoes SetFlipX; mirror after scaling.
    /// </summary>
    public static void SetScale(this Transform transform, float s) => transform.LocalScale = new Vector3(s, s, 1);

    /// <summary>The mean of width and height.</summary>
    public static float GetScale(this Transform transform) => (transform.LocalScale.X + transform.LocalScale.Y) / 2;

    public static void SetPositionY(this Transform transform, float y) => transform.Position = transform.Position with { Y = y };

    /// <summary>Mirrors an object left to right, or takes that back.</summary>
    public static void SetFlipX(this Transform transform, bool flip)
    {
        // The sign is set, not toggled, so a repeated call changes nothing: -2 stays -2 with flip
        // and becomes 2 without.
        Vector3 scale = transform.LocalScale;
        transform.LocalScale = scale with { X = flip ? -MathF.Abs(scale.X) : MathF.Abs(scale.X) };
    }

    public static void SetFlipX(this StageObject subject, bool flip) => subject.Transform.SetFlipX(flip);
}
