using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Draws the interface on and below its object, in the order of the tree. The outermost canvas fills the view: it is 1080
/// units wide, and 100 units are one of the world.
/// </summary>
public sealed class Canvas : Sorted
{
    /// <summary>Width of the view in canvas units.</summary>
    public const float ReferenceWidth = 1080;

    /// <summary>Lets a canvas inside another one take its own layer and order.</summary>
    public bool OverrideSorting { get; set => Set(ref field, value); }

    /// <summary>Whether no other canvas stands above it.</summary>
    public bool Outermost => Transform.Parent?.Object.GetInParents<Canvas>() == null;

    internal override bool Independent => OverrideSorting || Outermost;

    protected override void Draw(Painter painter) => DrawTree(Object, painter);

    protected override void OnCreate()
    {
        Stage.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnGone() => Stage.Screen.Resized -= Fit;

    private void Fit()
    {
        if (!Outermost || Camera.Main is not { } camera)
            return;
        Bounds view = camera.Bounds;
        float scale = view.Width / ReferenceWidth;
        Transform.LocalScale = new Vector3(scale, scale, 1);
        Rect.Size = view.Size / scale;
        Transform.Position = new Vector3(view.Center, 0);
    }

    private void DrawTree(StageObject subject, Painter painter)
    {
        foreach (Component component in subject.Components)
        {
            if (component is Graphic { Running: true } graphic)
                graphic.Paint(painter);
            else if (component is ParticleSystem { Running: true, Independent: false } particles)
                particles.Paint(painter);
        }
        foreach (Transform child in subject.Transform.Children)
            if (child.Object.ActiveSelf && child.Object.Get<Canvas>() is not { OverrideSorting: true, Enabled: true })
                DrawTree(child.Object, painter);
    }
}
