/*
 * Carries curve values to and from an object's place, scale, turn, opacity and active state, one
 * property at a time. CurveSet.Write sends its values straight to Write. Read takes back what
 * Write sets, in the same units, save for Alpha, where it answers 1 whatever the pictures show.
 */
namespace TootleTown.Engine;

/// <summary>Reads and writes the properties that tracks move.</summary>
internal static class MotionProperties
{
    /// <summary>The value that changes nothing: places and angles are added to an object's rest, all else is multiplied with it.</summary>
    public static float Neutral(this MotionProperty property) =>
        property is MotionProperty.LocalPositionX or MotionProperty.LocalPositionY or MotionProperty.EulerAnglesRawZ ? 0 : 1;

    /// <summary>The value that an object has; 1 for its opacity, which is that of all its pictures.</summary>
    public static float Read(this MotionProperty property, StageObject subject) => property switch
    {
        MotionProperty.LocalPositionX => subject.Transform.LocalPosition.X,
        MotionProperty.LocalPositionY => subject.Transform.LocalPosition.Y,
        MotionProperty.LocalScaleX => subject.Transform.LocalScale.X,
        MotionProperty.LocalScaleY => subject.Transform.LocalScale.Y,
        MotionProperty.EulerAnglesRawZ => subject.Transform.LocalRotation,
        MotionProperty.Active => subject.ActiveSelf ? 1 : 0,
        _ => 1,
    };

    /// <summary>
    /// Replaces the value outright, without regard to a rest. X and Y are properties of their own,
    /// so the other axis is carried over from the present value and two tracks don't disturb each
    /// other.
    /// </summary>
    public static void Write(this MotionProperty property, StageObject subject, float value)
    {
        Transform place = subject.Transform;
        switch (property)
        {
            case MotionProperty.LocalPositionX:
                place.LocalPosition = place.LocalPosition with { X = value };
                break;
            case MotionProperty.LocalPositionY:
                place.LocalPosition = place.LocalPosition with { Y = value };
                break;
            case MotionProperty.LocalScaleX:
                place.LocalScale = place.LocalScale with { X = value };
                break;
            case MotionProperty.LocalScaleY:
                place.LocalScale = place.LocalScale with { Y = value };
                break;
            case MotionProperty.EulerAnglesRawZ:
                place.LocalRotation = value;
                break;
            case MotionProperty.Alpha:
                WriteAlpha(subject, value);
                break;
            // A curve from 0 to 1 switches the object on with its first step above 0; 0 or less
            // switches it off.
            case MotionProperty.Active:
                subject.SetActive(value > 0);
                break;
        }
    }

    /// <summary>
    /// Gives one opacity to the object's renderers and graphics and, by calling itself, to those of
    /// its children. It replaces what they had, so a fainter child ends up equal to the rest.
    /// </summary>
    private static void WriteAlpha(StageObject subject, float alpha)
    {
        foreach (Component component in subject.Components)
        {
            if (component is Renderer renderer)
                renderer.Color = renderer.Color.WithAlpha(alpha);
            else if (component is Graphic graphic)
                graphic.Color = graphic.Color.WithAlpha(alpha);
        }
        foreach (Transform child in subject.Transform.Children)
            WriteAlpha(child.Object, alpha);
    }
}
