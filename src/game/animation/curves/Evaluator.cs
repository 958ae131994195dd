namespace Tesmer;

/// <summary>Bends the progress of a tween. Easers, diagrams and curves can stand wherever one is asked for.</summary>
public class Evaluator
{
    /// <summary>Leaves the progress as it is.</summary>
    public static readonly Evaluator Default = new();

    /// <summary>Runs evenly from one value to another.</summary>
    public static Evaluator Create(float start, float end) => new RangeEvaluator(start, end - start);

    public static Evaluator Create(Easer? easer) => easer == null ? Default : new EasingEvaluator(easer);

    public static Evaluator Create(FloatDiagram? diagram) => diagram == null ? Default : new DiagramEvaluator(diagram);

    public static Evaluator Create(Curve? curve) => curve == null ? Default : new AnimationCurveEvaluator(curve);

    public static implicit operator Evaluator(Easer? easer) => Create(easer);

    public static implicit operator Evaluator(FloatDiagram? diagram) => Create(diagram);

    public static implicit operator Evaluator(Curve? curve) => Create(curve);

    /// <param name="t">The part of the time that has passed, from 0 to 1.</param>
    public virtual float Evaluate(float t) => t;

    public sealed class RangeEvaluator(float start, float delta) : Evaluator
    {
        public override float Evaluate(float t) => start + delta * t;
    }

    public sealed class EasingEvaluator(Easer easer) : Evaluator
    {
        public override float Evaluate(float t) => easer(t);
    }

    public sealed class DiagramEvaluator(FloatDiagram diagram) : Evaluator
    {
        public override float Evaluate(float t) => diagram.GetValue(t);
    }

    public sealed class AnimationCurveEvaluator(Curve curve) : Evaluator
    {
        public override float Evaluate(float t) => curve.Evaluate(t);
    }
}
