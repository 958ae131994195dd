namespace Tesmer;

public static partial class ExtensionMethods
{
    public static T GetOrAddComponent<T>(this StageObject subject) where T : Component, new() => subject.GetOrAdd<T>();

    public static T SafeAddComponent<T>(this StageObject subject) where T : Component, new() => subject.GetOrAdd<T>();

    public static bool HasComponent<T>(this StageObject subject) where T : class => subject.Get<T>() != null;

    public static bool HasComponent<T>(this Component component) where T : class => component.Object.HasComponent<T>();

    public static T? GetParentComponent<T>(this StageObject subject) where T : class => subject.Transform.Parent!.Object.Get<T>();

    /// <summary>Adds the component that calls back in a phase.</summary>
    public static UpdateBehaviour? AddUpdateComponent(this StageObject subject, UpdateType updateType) => updateType switch
    {
        UpdateType.Tick => subject.Add<UpdateBehaviour.TickCallback>(),
        UpdateType.FixedTick => subject.Add<UpdateBehaviour.FixedTickCallback>(),
        UpdateType.LateFixedTick => subject.Add<UpdateBehaviour.LateFixedTickCallback>(),
        UpdateType.LateTick => subject.Add<UpdateBehaviour.LateTickCallback>(),
        _ => null,
    };

    public static void SetShow(this StageObject? subject, bool show) => subject?.SetActive(show);

    public static void SetShow(this Component? component, bool show) => component?.Object.SetActive(show);

    /// <summary>Its own switch; false for none.</summary>
    public static bool IsShow(this Component? component) => component.Exists() && component.Object.ActiveSelf;

    public static bool Visible(this Transform? transform) => transform != null && transform.Object.Exists() && transform.Object.ActiveSelf;

    public static void SetLocalPosition(this Component? component, Vector3 position)
    {
        if (component != null)
            component.Transform.LocalPosition = position;
    }

    public static void ResetLocalPosition(this StageObject subject) => subject.Transform.LocalPosition = Vector3.Zero;

    public static void ResetLocalPosition(this Component component) => component.Object.ResetLocalPosition();

    public static void ResetScale(this Transform transform) => transform.LocalScale = Vector3.One;

    public static void ResetScale(this StageObject subject) => subject.Transform.ResetScale();

    public static void ResetScale(this Component component) => component.Transform.ResetScale();

    public static void SetScale(this Transform transform, float s) => transform.LocalScale = new Vector3(s, s, 1);

    /// <summary>The mean of width and height.</summary>
    public static float GetScale(this Transform transform) => (transform.LocalScale.X + transform.LocalScale.Y) / 2;

    public static void SetPositionY(this Transform transform, float y) => transform.Position = transform.Position with { Y = y };

    /// <summary>Mirrors an object left to right, or takes that back.</summary>
    public static void SetFlipX(this Transform transform, bool flip)
    {
        Vector3 scale = transform.LocalScale;
        transform.LocalScale = scale with { X = flip ? -MathF.Abs(scale.X) : MathF.Abs(scale.X) };
    }

    public static void SetFlipX(this StageObject subject, bool flip) => subject.Transform.SetFlipX(flip);
}
