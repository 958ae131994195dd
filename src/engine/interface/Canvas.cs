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

    private Bounds _fitted;

    /// <summary>Lets a canvas inside another one take its own layer and order.</summary>
    public bool OverrideSorting { get; set => Set(ref field, value); }

    /// <summary>Whether what it shows can be touched at all.</summary>
    public bool TakesPointer { get; set; } = true;

    /// <summary>Whether no other canvas stands above it.</summary>
    public bool Outermost => Transform.Parent?.Object.GetInParents<Canvas>() == null;

    internal override bool Independent => OverrideSorting || Outermost;

    internal override int Nesting
    {
        get
        {
            int nesting = 0;
            for (Transform? place = Transform.Parent; place != null; place = place.Parent)
                if (place.Object.Get<Canvas>() != null)
                    nesting++;
            return nesting;
        }
    }

    /// <summary>Fills what the camera sees. It follows a camera that has moved or sees more than before, but may be moved itself meanwhile.</summary>
    internal void Fit()
    {
        Camera? above = Object.GetInParents<Camera>();
        if (!Outermost || (above is { Private: true } ? above : Camera.Main) is not { } camera || camera.Bounds == _fitted)
            return;
        _fitted = camera.Bounds;
        float scale = _fitted.Width / ReferenceWidth;
        Transform.LocalScale = new Vector3(scale, scale, 1);
        Rect.Size = _fitted.Size / scale;
        Transform.Position = new Vector3(_fitted.Center, 0);
    }

    protected override void Draw(Painter painter)
    {
        float alpha = Outermost ? 1 : CanvasGroup.AlphaAbove(Transform.Parent);
        painter.PushOpacity(alpha);
        if (alpha > 0)
            DrawTree(Object, painter);
        painter.PopOpacity();
    }

    protected override void OnCreate()
    {
        Stage.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnGone() => Stage.Screen.Resized -= Fit;

    private static void DrawTree(StageObject subject, Painter painter)
    {
        CanvasGroup? group = null;
        ClipRect? clip = null;
        foreach (Component component in subject.Components)
        {
            if (component is CanvasGroup { Running: true } found)
                group = found;
            else if (component is ClipRect { Running: true } clipping)
                clip = clipping;
        }
        if (group is { Alpha: <= 0 })
            return;
        if (group != null)
            painter.PushOpacity(group.Alpha);
        for (int i = 0; i < subject.Components.Count; i++)
        {
            if (subject.Components[i] is Graphic { Running: true } graphic)
                graphic.Paint(painter);
            else if (subject.Components[i] is ParticleSystem { Running: true, Independent: false } particles)
                particles.Paint(painter);
        }
        if (clip is { CrossesWindow: true })
            painter.Stencil.Open();
        if (clip != null)
            painter.PushClip(subject.Transform.World, subject.Rect.Bounds, clip.Radius);
        for (int i = 0; i < subject.Transform.Children.Count; i++)
        {
            StageObject child = subject.Transform.Children[i].Object;
            if (child.ActiveSelf && child.Get<Canvas>() is not { OverrideSorting: true, Enabled: true })
                DrawTree(child, painter);
        }
        if (clip != null)
            painter.PopClip();
        if (clip is { CrossesWindow: true })
            painter.Stencil.Close();
        if (group != null)
            painter.PopOpacity();
    }
}
