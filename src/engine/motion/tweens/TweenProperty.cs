/*
 * Lets ValueMotion move different things with the same arithmetic: Get turns a value into a
 * Vector4, Set writes one back. The instances hold no target; the subject is passed with each call
 * and must be of the type that the delegates cast it to. ValueMotion reads the start through Get
 * unless one was set, then writes through Set at each moment that it shows. Call reads as zero, so
 * Tween.Value sets the start itself.
 */
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A property that can be moved: how it is read and written. One that has fewer than four numbers leaves the rest 0.</summary>
internal sealed record TweenProperty(Func<object, Vector4> Get, Action<object, Vector4> Set)
{
    public static readonly TweenProperty Scale = OfTransform(
        static t => new Vector4(t.LocalScale, 0), static (t, v) => t.LocalScale = new Vector3(v.X, v.Y, v.Z));

    /// <summary>
    /// The single number fills all four places, as the goal from Tween.ScaleX does, so that an
    /// equal start and goal compare equal. Set uses only X and keeps the other axes as they are at
    /// that moment.
    /// </summary>
    public static readonly TweenProperty ScaleX = OfTransform(
        static t => new Vector4(t.LocalScale.X), static (t, v) => t.LocalScale = t.LocalScale with { X = v.X });

    /// <summary>
    /// Depth isn't moved: Z reads as 0, as in the goal, and writing keeps the current one.
    /// </summary>
    public static readonly TweenProperty Place = OfTransform(
        static t => new Vector4(t.LocalPosition.X, t.LocalPosition.Y, 0, 0), static (t, v) => t.LocalPosition = new Vector3(v.X, v.Y, t.LocalPosition.Z));

    public static readonly TweenProperty PlaceX = OfTransform(
        static t => new Vector4(t.LocalPosition.X), static (t, v) => t.LocalPosition = t.LocalPosition with { X = v.X });

    /// <summary>
    /// The height travels in X of the vector, not in Y.
    /// </summary>
    public static readonly TweenProperty PlaceY = OfTransform(
        static t => new Vector4(t.LocalPosition.Y), static (t, v) => t.LocalPosition = t.LocalPosition with { Y = v.X });

    /// <summary>
    /// The subject is the transform; its object's Rect is looked up at each read and write.
    /// </summary>
    public static readonly TweenProperty Anchored = OfTransform(
        static t => new Vector4(t.Object.Rect.AnchoredPosition, 0, 0), static (t, v) => t.Object.Rect.AnchoredPosition = new Vector2(v.X, v.Y));

    public static readonly TweenProperty AnchoredX = OfTransform(
        static t => new Vector4(t.Object.Rect.AnchoredPosition.X),
        static (t, v) => t.Object.Rect.AnchoredPosition = t.Object.Rect.AnchoredPosition with { X = v.X });

    public static readonly TweenProperty AnchoredY = OfTransform(
        static t => new Vector4(t.Object.Rect.AnchoredPosition.Y),
        static (t, v) => t.Object.Rect.AnchoredPosition = t.Object.Rect.AnchoredPosition with { Y = v.X });

    public static readonly TweenProperty Size = OfTransform(
        static t => new Vector4(t.Object.Rect.Size, 0, 0), static (t, v) => t.Object.Rect.Size = new Vector2(v.X, v.Y));

    /// <summary>
    /// Alpha travels in W, so this and GraphicAlpha on one graphic both write it, and the later
    /// write stays.
    /// </summary>
    public static readonly TweenProperty GraphicColor = new(
        static g => Four(((Graphic)g).Color), static (g, v) => ((Graphic)g).Color = new Color(v.X, v.Y, v.Z, v.W));

    public static readonly TweenProperty RendererColor = new(
        static r => Four(((Renderer)r).Color), static (r, v) => ((Renderer)r).Color = new Color(v.X, v.Y, v.Z, v.W));

    public static readonly TweenProperty GraphicAlpha = new(
        static g => new Vector4(((Graphic)g).Color.A), static (g, v) => ((Graphic)g).Color = ((Graphic)g).Color.WithAlpha(v.X));

    public static readonly TweenProperty RendererAlpha = new(
        static r => new Vector4(((Renderer)r).Color.A), static (r, v) => ((Renderer)r).Color = ((Renderer)r).Color.WithAlpha(v.X));

    /// <summary>A number that only its owner knows: it can't be read.</summary>
    public static readonly TweenProperty Call = new(static _ => default, static (set, v) => ((Action<float>)set)(v.X));

    private static TweenProperty OfTransform(Func<Transform, Vector4> get, Action<Transform, Vector4> set) =>
        new(t => get((Transform)t), (t, v) => set((Transform)t, v));

    private static Vector4 Four(Color color) => new(color.R, color.G, color.B, color.A);
}
