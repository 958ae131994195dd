/*
 * Keeps the members and cameras that are signed on and paints them in one pass a frame. Draw
 * settles the size and clears the canvas, then Arrange hands the members out to their groups or to
 * the top. After that each camera in turn aims the shared painter, picks its own from the top and
 * draws them in order. The lists for this are filled anew each frame, so a changed parent counts
 * from the next one on.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Everything that can be seen, put into order and drawn once a frame.</summary>
internal sealed class Scenery
{
    private readonly List<Sorted> _all = [];
    private readonly List<Sorted> _top = [];
    private readonly List<Sorted> _seen = [];
    private readonly Painter _painter = new();

    /// <summary>The cameras, the lowest first.</summary>
    public List<Camera> Cameras { get; } = [];

    public void Add(Sorted member) => _all.Add(member);

    public void Remove(Sorted member) => _all.Remove(member);

    public void Add(Camera camera)
    {
        // A camera goes before the first deeper one, so of two with equal depth the later added
        // draws over the other.
        int place = Cameras.FindIndex(other => other.Depth > camera.Depth);
        Cameras.Insert(place < 0 ? Cameras.Count : place, camera);
    }

    public void Draw(Display display)
    {
        display.Fit();
        Stage.Screen.Resize(display.Width, display.Height, Stage.Screen.Dpi);
        Stage.Pictures.Prepare(display);
        SKCanvas canvas = display.Surface.Canvas;
        canvas.Clear(new SKColor((Cameras.Count > 0 ? Cameras[0].Background : Color.Black).Packed));
        _painter.BeginFrame(canvas);
        Arrange();
        foreach (Camera camera in Cameras)
            Draw(camera, display);
        _painter.Flush();
    }

    public static void DrawAll(List<Sorted> members, Painter painter)
    {
        // Sorts the caller's own list in place; equal layers and orders fall back on Id.
        CollectionsMarshal.AsSpan(members).Sort();
        foreach (Sorted member in members)
            member.Paint(painter);
    }

    /// <summary>Gives every member to the group that it hangs in, or to the top.</summary>
    private void Arrange()
    {
        _top.Clear();
        foreach (Sorted member in _all)
            if (member is SortingGroup group)
                group.Members.Clear();
        // Needs all groups emptied first, as a member may come before its group in the list.
        foreach (Sorted member in _all)
            if (member.Independent)
                (GroupOf(member)?.Members ?? _top).Add(member);
    }

    private static SortingGroup? GroupOf(Sorted member)
    {
        // A group starts at its parent, or it would find itself.
        Transform? place = member is SortingGroup ? member.Transform.Parent : member.Transform;
        for (; place != null; place = place.Parent)
            if (place.Object.Get<SortingGroup>() is { Running: true } group)
                return group;
        return null;
    }

    private void Draw(Camera camera, Display display)
    {
        // Size is half the height seen: 1920 pixels and a Size of 5 give 192 pixels a unit.
        float scale = display.Height / (2 * camera.Size);
        Vector3 eye = camera.Transform.Position;
        var view = new Matrix3x2(scale, 0, 0, -scale, display.Width / 2f - eye.X * scale, display.Height / 2f + eye.Y * scale);
        _painter.Aim(view, Bounds.FromCenter(new Vector2(eye.X, eye.Y), new Vector2(display.Width, display.Height) / scale));
        _seen.Clear();
        // A shared camera compares with null, so it skips whatever hangs under a private one.
        foreach (Sorted member in _top)
            if (PrivateCameraOf(member) == (camera.Private ? camera : null))
                _seen.Add(member);
        DrawAll(_seen, _painter);
    }

    private static Camera? PrivateCameraOf(Sorted member)
    {
        for (Transform? place = member.Transform; place != null; place = place.Parent)
            if (place.Object.Get<Camera>() is { Private: true } camera)
                return camera;
        return null;
    }
}
