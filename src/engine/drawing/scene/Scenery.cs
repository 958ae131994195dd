/*
 * Keeps the members in one unsorted list and sorts them into groups, private cameras and a common
 * list only when something has called Disarrange. Draw and CollectCanvases both check that flag
 * first, so whichever comes earlier does the work. In a frame the common cameras come first, then
 * the surroundings, then the private cameras on top. All of them go through one painter, whose
 * finished frame is handed to the display at the end.
 */
using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>Everything that can be seen, put into order and drawn once a frame.</summary>
internal sealed class Scenery
{
    private readonly List<Sorted> _all = [];

    /// <summary>What all cameras see that aren't private, in order.</summary>
    private readonly List<Sorted> _common = [];

    private readonly Painter _painter = new();
    private readonly Surroundings _surroundings = new();
    private readonly SoftFocus _softFocus = new();
    private bool _inOrder;

    /// <summary>The cameras, the lowest first.</summary>
    public List<Camera> Cameras { get; } = [];

    public List<SpriteMask> Masks { get; } = [];

    public void Add(Sorted member)
    {
        _all.Add(member);
        Disarrange();
    }

    public void Remove(Sorted member)
    {
        _all.Remove(member);
        Disarrange();
    }

    public void Add(Camera camera)
    {
        // Goes before the first deeper camera, so behind those of equal depth: with depths 0, 1
        // and 2, another 1 lands at index 2. Nothing sorts this list later, so a camera must be
        // removed and added again when its depth changes.
        int place = Cameras.FindIndex(other => other.Depth > camera.Depth);
        Cameras.Insert(place < 0 ? Cameras.Count : place, camera);
        Disarrange();
    }

    public void Remove(Camera camera)
    {
        Cameras.Remove(camera);
        Disarrange();
    }

    /// <summary>Notes that somebody's place in the picture may have changed: all are put into order before the next one.</summary>
    public void Disarrange() => _inOrder = false;

    /// <summary>Lets canvases fill what the cameras see now.</summary>
    public void FitCanvases()
    {
        // Walks the unsorted list, so it needs no Arrange and also reaches canvases in groups and
        // under private cameras.
        foreach (Sorted member in _all)
            if (member is Canvas canvas)
                canvas.Fit();
    }

    public void Draw(Display display)
    {
        // The screen must know the display's size before any camera is drawn, as ToPixels reckons
        // with it.
        display.Fit();
        Stage.Screen.Show(display);
        Stage.Pictures.Prepare(display);
        if (!_inOrder)
            Arrange();
        _painter.BeginFrame(display);
        _painter.Fill(Cameras.Count > 0 ? Cameras[0].Background : Color.Black);
        foreach (Camera camera in Cameras)
            if (!camera.Private)
                DrawCommon(camera, display);
        _surroundings.Draw(_painter);
        foreach (Camera camera in Cameras)
            if (camera.Private)
                Draw(camera, CollectionsMarshal.AsSpan(camera.Own));
        display.Paint(_painter.EndFrame());
        GlyphCache.Tidy();
    }

    /// <summary>Lists the canvases that are drawn by themselves, the lowest first.</summary>
    public void CollectCanvases(List<Canvas> canvases)
    {
        if (!_inOrder)
            Arrange();
        canvases.Clear();
        foreach (Sorted member in _common)
            Collect(member, canvases);
    }

    public static void DrawAll(ReadOnlySpan<Sorted> members, Painter painter)
    {
        foreach (Sorted member in members)
            if (painter.Stencil.Admit(member))
                member.Paint(painter);
    }

    private void DrawCommon(Camera camera, Display display)
    {
        ReadOnlySpan<Sorted> members = CollectionsMarshal.AsSpan(_common);
        // Only the topmost blur at work counts: all below it goes out of focus, all above stays
        // sharp. With none, place is -1 and the last call draws everything from 0 on.
        int place = _common.FindLastIndex(static member => member is Blur { Factor: > 0 });
        if (place >= 0)
        {
            float factor = ((Blur)_common[place]).Factor;
            // The soft picture is laid over with factor as its alpha, so below 1 the sharp scene
            // shines through and must be painted first. From 1 on that is spared.
            if (factor < 1)
                Draw(camera, members[..place]);
            _softFocus.Begin(_painter, display, Cameras[0].Background);
            Draw(camera, members[..place]);
            _softFocus.End(_painter, factor);
        }
        Draw(camera, members[(place + 1)..]);
    }

    private void Draw(Camera camera, ReadOnlySpan<Sorted> members)
    {
        // Aimed anew on each call, because cameras differ and SoftFocus.End leaves the painter
        // aimed at plain pixels.
        _painter.Aim(camera.ToPixels);
        _painter.Stencil.FillsWindow = camera.FillsWindow;
        DrawAll(members, _painter);
    }

    /// <summary>Gives every member to the group that it hangs in, or to the cameras that see it, and sorts them.</summary>
    private void Arrange()
    {
        _inOrder = true;
        _common.Clear();
        foreach (Camera camera in Cameras)
            camera.Own.Clear();
        // All groups are emptied before anyone is handed out, since a member may stand in the list
        // before its group.
        foreach (Sorted member in _all)
            if (member is SortingGroup group)
                group.Members.Clear();

        // The nearest group wins over a private camera. A group under such a camera goes to the
        // camera itself and brings its members along.
        foreach (Sorted member in _all)
            if (member.Independent)
                (GroupOf(member)?.Members ?? PrivateCameraOf(member)?.Own ?? _common).Add(member);

        _common.Sort();
        foreach (Camera camera in Cameras)
            camera.Own.Sort();
        foreach (Sorted member in _all)
            if (member is SortingGroup group)
                group.Members.Sort();
    }

    private static SortingGroup? GroupOf(Sorted member)
    {
        // A group starts its search at its parent; otherwise it would find itself and become its
        // own member.
        Transform? place = member is SortingGroup ? member.Transform.Parent : member.Transform;
        // A group that isn't running is passed over, and its members fall to the next one above.
        for (; place != null; place = place.Parent)
            if (place.Object.Get<SortingGroup>() is { Running: true } group)
                return group;
        return null;
    }

    private static Camera? PrivateCameraOf(Sorted member)
    {
        for (Transform? place = member.Transform; place != null; place = place.Parent)
            if (place.Object.Get<Camera>() is { Private: true } camera)
                return camera;
        return null;
    }

    /// <summary>
    /// Goes down into groups where they stand, so canvases come out in the order in which they are
    /// drawn.
    /// </summary>
    private static void Collect(Sorted member, List<Canvas> canvases)
    {
        if (member is Canvas canvas)
            canvases.Add(canvas);
        else if (member is SortingGroup group)
            foreach (Sorted inner in group.Members)
                Collect(inner, canvases);
    }
}
