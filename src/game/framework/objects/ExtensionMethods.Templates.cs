using System.Diagnostics.CodeAnalysis;

namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>Whether an object stands in no scene, and serves only to be copied.</summary>
    public static bool IsBlueprint(this StageObject subject) => subject.Scene is null;

    /// <summary>A new object from a template; none from none.</summary>
    /// <param name="worldPositionStays">Keeps the template's own place in the world instead of taking it as a place in the parent.</param>
    [return: NotNullIfNotNull(nameof(template))]
    public static StageObject? Create(this Template? template, Transform? parent = null, bool worldPositionStays = false)
    {
        if (!worldPositionStays || parent == null)
            return template?.Create(parent);
        StageObject? created = template?.Create();
        created?.Transform.SetParent(parent);
        return created;
    }

    /// <inheritdoc cref="Create(Template, Transform, bool)"/>
    [return: NotNullIfNotNull(nameof(template))]
    public static StageObject? Create(this Template? template, Transform? parent, Vector3 position, bool worldPositionStays = false)
    {
        // Placed before anything in it wakes: particles leave a trail where they are moved.
        if (!worldPositionStays)
            return template?.Create(parent, created => created.Transform.Position = position);
        StageObject? created = template.Create(parent, worldPositionStays);
        if (created != null)
            created.Transform.Position = position;
        return created;
    }

    /// <summary>The same, answering the new object's component.</summary>
    public static T? Create<T>(this Template? template, Transform? parent = null, bool worldPositionStays = false) where T : class =>
        template.Create(parent, worldPositionStays)?.Get<T>();
}
