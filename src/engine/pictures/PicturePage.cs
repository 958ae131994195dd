using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>A page of pictures, and the way of its pixels from disk to the screen.</summary>
internal sealed class PicturePage(string name, int width, int height, float largestScale)
{
    /// <summary>Pixels for a design pixel, the smallest first.</summary>
    public static readonly float[] Scales = [2f / 3, 1, 4f / 3];

    /// <summary>Frames for which a page is kept that the next scene needs: about a minute.</summary>
    private const int Grace = 3600;

    /// <summary>Somebody has asked for it since the last scene opened, and it was not drawn after that.</summary>
    private bool _isAwaited;

    private Task<PagePixels>? _reading;
    private float _nextScale;

    /// <summary>Pixels that nothing shows yet.</summary>
    private PagePixels? _arrived;

    private PageUpload? _upload;

    public Texture Texture { get; } = new(name, width, height);

    /// <summary>What lies on it.</summary>
    public List<Sprite> Sprites { get; } = [];

    /// <summary>Somebody asked for one of its pictures.</summary>
    public bool Wanted { get; set; }

    /// <summary>Only the next scene needs it: nobody waits for it now.</summary>
    public bool IsForLater { get; private set; }

    /// <summary>Frames since it was last asked for or drawn; less than 0 while it is kept for later.</summary>
    public int Unseen { get; private set; }

    /// <summary>Pixels for a design pixel; 0 while it has none.</summary>
    public float Scale { get; private set; }

    public bool Ready => Scale > 0;

    public bool Loading => _reading != null || _arrived != null;

    /// <summary>How large it is, in design pixels.</summary>
    public int Area => Texture.Width * Texture.Height;

    /// <summary>How many pixels a length on a page has in a scale.</summary>
    public static int Pixels(int length, float scale) => (int)MathF.Round(length * scale);

    public static string FileOf(string name, float scale) => Path.Combine(Pictures.Folder, $"{name}-{MathF.Round(1080 * scale)}.page");

    /// <param name="later">Whether it will be needed only in the next scene.</param>
    public void Want(bool later = false)
    {
        IsForLater = later && (IsForLater || !Wanted);
        (Wanted, Unseen, _isAwaited) = (true, Math.Min(Unseen, later ? -Grace : 0), true);
    }

    /// <summary>Another scene opens. What only the last one has shown counts as unseen for so many frames.</summary>
    public void ChangeScene(int unseen)
    {
        Texture.TakeDrawn();
        Unseen = Math.Max(Unseen, _isAwaited ? 0 : unseen);
        _isAwaited = false;
    }

    /// <summary>Notes whether it was drawn in the last frame. What is drawn is wanted, even after it was let go.</summary>
    public void Age()
    {
        if (Texture.TakeDrawn())
        {
            Wanted = true;
            Unseen = 0;
            _isAwaited = false;
            IsForLater = false;
        }
        else
            Unseen++;
    }

    /// <summary>Begins to load its pixels, unless it has them in this scale. Until they come, the old ones are shown.</summary>
    /// <returns>Whether it began.</returns>
    public bool Load(float scale)
    {
        scale = MathF.Min(scale, largestScale);
        if (!Wanted || Loading || Scale == scale)
            return false;
        _nextScale = scale;
        _reading = Read(FileOf(name, scale), Pixels(width, scale), Pixels(height, scale));
        return true;
    }

    /// <summary>Takes in the pixels that have been read.</summary>
    /// <param name="wait">Waits for those that are on their way.</param>
    public void Receive(bool wait = false)
    {
        if (_reading == null || !(wait || _reading.IsCompleted))
            return;
        try
        {
            _arrived = _reading.GetAwaiter().GetResult();
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Stage.Log.Warn($"a page of pictures can't be read, build the program again: {error.Message}");
            _arrived = PagePixels.Examine(StandIn.Draw(), Texture, Sprites);
        }
        _reading = null;
    }

    /// <summary>
    /// Shows the pixels that have arrived: in memory at once, on a graphics card as soon as all of them are there. Drawn
    /// earlier, the card would take a copy of its own, and hold up the frame for it.
    /// </summary>
    /// <param name="bytes">What the frame has left for copying.</param>
    public void Show(GRContext? openGL, ref int bytes)
    {
        if (_arrived is not { Image: var image } arrived || bytes <= 0)
            return;
        if (openGL != null)
        {
            _upload ??= new PageUpload(openGL, image);
            if (_upload.Continue(ref bytes) is not { } copy)
                return;
            _upload.Dispose();
            (_upload, image) = (null, copy);
        }
        if (image != arrived.Image)
            arrived.Image.Dispose();
        Texture.Free();
        Texture.Image = image;
        Texture.Coverage = arrived.Coverage;
        Scale = _nextScale;
        _arrived = null;
        for (int i = 0; i < Sprites.Count; i++)
            Sprites[i].Ink = arrived.Inks[i];
    }

    /// <summary>Frees its pixels. They come back if it is wanted.</summary>
    public void Free()
    {
        Texture.Free();
        Scale = 0;
    }

    /// <summary>Frees its pixels until somebody wants it again.</summary>
    public void LetGo()
    {
        Free();
        Wanted = false;
    }

    /// <summary>Apart from its caller, which would make the call's object each time, whether it loads or not.</summary>
    private Task<PagePixels> Read(string path, int columns, int rows) =>
        Task.Run(() => PagePixels.Examine(PageFile.Read(path, columns, rows), Texture, Sprites));
}
