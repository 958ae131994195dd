using System.Numerics;

namespace Tesmer.Actions;

/// <summary>Leads a number, whole or not, to an end; what is under way can be led on from where it is.</summary>
/// <typeparam name="TSelf">The kind of controller itself.</typeparam>
public abstract class LerpNumberController<TSelf, T> : LerpController<T>
    where TSelf : LerpNumberController<TSelf, T>, new()
    where T : struct, INumber<T>
{
    /// <summary>Where it goes; may change on the way.</summary>
    public T End { get => _end; set => _end = value; }

    public static TSelf Create(T start, T end, float duration, Evaluator? evaluator = null)
    {
        var controller = new TSelf();
        controller.Construct(start, end, duration, evaluator);
        return controller;
    }

    /// <summary>Goes on from a value between the two, as fast as the whole way would take the duration.</summary>
    /// <param name="toEnd">Whether it goes to the end or back to the start.</param>
    public static TSelf Create(T start, T end, float duration, T current, bool toEnd)
    {
        var controller = new TSelf();
        controller.Construct(start, end, duration, current, toEnd);
        return controller;
    }

    /// <inheritdoc cref="Create(T, T, float, T, bool)"/>
    public void Construct(T start, T end, float duration, T current, bool toEnd)
    {
        T target = toEnd ? end : start;
        // Between equal ends there is no way to go.
        Construct(current, target, start == end ? 0 : Length(target - current) * duration / Length(end - start));
    }

    private static float Length(T way) => float.CreateChecked(T.Abs(way));
}
