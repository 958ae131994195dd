namespace TootleTown.Engine;

/// <summary>Keeps the pages loaded that are looked at, in the scale of the screen, without holding up a frame.</summary>
internal sealed class PageLoader
{
    private const float DesignHeight = 1920;

    /// <summary>Design pixels that may stay loaded when nobody looks at them: as many as a full screen shows.</summary>
    private const int Room = 10_000_000;

    /// <summary>Frames that a page stays at least after it was last seen.</summary>
    private const int Patience = 180;

    /// <summary>Frames that a new scene has to show what it has in common with the last one.</summary>
    private const int FramesToShow = 20;

    /// <summary>Pages that are loaded at the same time: more would only make the first ones late.</summary>
    private const int Hands = 4;

    /// <summary>Bytes that go to the graphics card in one frame: about a millisecond on most.</summary>
    private const int UploadBytes = 2 << 20;

    private readonly List<PicturePage> _pages = [];
    private Display? _display;

    /// <summary>Frames are shown in a window, one after the other, so pages come in between.</summary>
    public bool Live { get; set; }

    /// <summary>Whether no page is missing that somebody wants. Without a window none ever is: it is loaded when it is drawn.</summary>
    public bool Ready => !Live || _pages.TrueForAll(static page => page.Ready || !page.Wanted);

    /// <summary>The same without what only a later scene needs.</summary>
    public bool ReadyNow => !Live || _pages.TrueForAll(static page => page.Ready || !page.Wanted || page.IsForLater);

    public void Add(PicturePage page) => _pages.Add(page);

    /// <summary>Takes in what has come, begins to load what is missing, and lets go of what was not seen for long when there is too much.</summary>
    public void Update()
    {
        if (!Live)
            return;
        (int loading, long area) = (0, 0);
        foreach (PicturePage page in _pages)
        {
            page.Receive();
            page.Age();
            if (page.Loading)
                loading++;
            if (page.Ready)
                area += page.Area;
        }
        if (area > Room)
            MakeRoom(area);

        LoadMissing(isForLater: false, ref loading);
        LoadMissing(isForLater: true, ref loading);
    }

    /// <summary>Wants what was noted as drawn, without waiting for the next frame.</summary>
    public void WantDrawn() => _pages.ForEach(static page =>
    {
        if (page.Texture.TakeDrawn())
            page.Want();
    });

    /// <summary>Another scene opens. What the last one has shown leaves soon, unless the new one shows or wants it too.</summary>
    public void ChangeScene() => _pages.ForEach(static page => page.ChangeScene(Patience - FramesToShow));

    /// <summary>Makes ready for drawing. A window goes on with what it has; its first picture and single ones are complete.</summary>
    public void Prepare(Display display)
    {
        if (display.OpenGL != _display?.OpenGL)
            LeaveCard();
        _display = display;
        bool complete = !Live || !display.Live;
        Live = display.Live;
        if (complete)
            ReadAll();
        int bytes = complete ? int.MaxValue : UploadBytes;
        foreach (PicturePage page in _pages)
            page.Show(display.OpenGL, ref bytes);
    }

    private void LoadMissing(bool isForLater, ref int loading)
    {
        float scale = FittingScale();
        for (int i = 0; i < _pages.Count && loading < Hands; i++)
            if (_pages[i].IsForLater == isForLater && _pages[i].Load(scale))
                loading++;
    }

    private void MakeRoom(long area)
    {
        bool freed = false;
        for (; area > Room && FindLongestUnseen() is { } page; area -= page.Area)
        {
            page.LetGo();
            freed = true;
        }
        if (!freed)
            return;
        _display?.NoteGone();
        Task.Run(NativeMemory.Trim);
    }

    /// <summary>Of those that were seen together, the largest leaves first: then most of the others can stay.</summary>
    private PicturePage? FindLongestUnseen()
    {
        PicturePage? found = null;
        foreach (PicturePage page in _pages)
            if (page.Ready && page.Unseen > Patience && (found == null || (page.Unseen, page.Area).CompareTo((found.Unseen, found.Area)) > 0))
                found = page;
        return found;
    }

    /// <summary>Reads everything that was asked for, and waits for it.</summary>
    private void ReadAll()
    {
        float scale = FittingScale();
        foreach (PicturePage page in _pages)
        {
            page.Receive(wait: true);
            page.Age();
        }
        foreach (PicturePage page in _pages)
            page.Load(scale);
        foreach (PicturePage page in _pages)
            page.Receive(wait: true);
    }

    /// <summary>Forgets the pages that went with the window that showed them.</summary>
    private void LeaveCard()
    {
        foreach (PicturePage page in _pages)
            if (page.Texture.Image is { IsTextureBacked: true })
                page.Free();
    }

    /// <summary>The smallest scale that is nearly as fine as the screen.</summary>
    private static float FittingScale()
    {
        float needed = Stage.Screen.Height / DesignHeight * 0.92f;
        foreach (float scale in PicturePage.Scales)
            if (scale >= needed)
                return scale;
        return PicturePage.Scales[^1];
    }
}
