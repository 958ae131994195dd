using System.Diagnostics.CodeAnalysis;

namespace TootleTown.Engine;

/// <summary>Tells what is still on the stage from what was destroyed: a reference alone can't.</summary>
public static class Existence
{
    /// <summary>False for none and for an object that was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this StageObject? subject) => subject is { Gone: false };

    /// <summary>False for none and for a component that was destroyed, alone or with its object.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? subject) => subject is { Gone: false };

    /// <summary>The subject itself while it exists, else none: for chains of ?. and ??.</summary>
    public static T? OrNone<T>(this T? subject) where T : Component => subject is { Gone: false } ? subject : null;

    /// <inheritdoc cref="OrNone{T}(T)"/>
    public static StageObject? OrNone(this StageObject? subject) => subject is { Gone: false } ? subject : null;
}
