/*
 * Finds by reflection, once for each class, the phases whose lists Stage.Enlist puts a component
 * into, and remembers the answer for the next component of that class.
 */
using System.Reflection;

namespace TootleTown.Engine;

/// <summary>Knows which phases the classes of components take part in: those whose hooks they override.</summary>
internal static class PhaseTable
{
    private static readonly Dictionary<Type, Phases> _known = [];

    public static Phases Of(Type type)
    {
        if (_known.TryGetValue(type, out Phases phases))
            return phases;
        phases = Overrides(type, "OnFixedStep", Phases.FixedStep)
            | Overrides(type, "OnFrame", Phases.Frame)
            | Overrides(type, "OnLateFrame", Phases.LateFrame);
        _known[type] = phases;
        return phases;
    }

    /// <summary>
    /// An inherited override counts too, since the lookup then finds a declaring class below
    /// Component; a class overriding just OnFrame gets Frame.
    /// </summary>
    private static Phases Overrides(Type type, string hook, Phases phase) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType == typeof(Component) ? Phases.None : phase;
}
