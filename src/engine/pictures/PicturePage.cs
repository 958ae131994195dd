using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>A page of pictures, and the way of its pixels from disk to the screen.</summary>
internal sealed class PicturePage(string name, int width, int height, float largestScale)
{
    /// <summary>Pixels for a design pixel, the smallest first.</summary>
    public static readonly float[] Scales = [2f / 3, 1, 4f / 3];

    private Task<SKImage>? _loading;
    private float _loadingScale;
    private PageUpload? _upload;

    public Texture Texture { get; } = new(name, width, height);

    /// <summary>Somebody asked for one of its pictures.</summary>
    public bool Wanted { get; set; }

    /// <summary>Frames since it was last asked for or drawn.</summary>
    public int Unseen { get; private set; }

    /// <summary>Pixels for a design pixel; 0 while it has none.</summary>
    public float Scale { get; private set; }

    public bool Ready => Scale > 0;

    public bool Loading => _loading != null;

    /// <summary>How large it is, in design pixels.</summary>
    public int Area => Texture.Width * Texture.Height;

    public static string FileOf(string name, float scale) => Path.Combine(Pictures.Folder, $"{name}-{MathF.Round(1080 * scale)}.page");

    public void Want() => (Wanted, Unseen) = (true, 0);

    /// <summary>Notes whether it was drawn in the last frame. What is drawn is wanted, even after it was let go.</summary>
    public void Age()
    {
        if (Texture.TakeDrawn())
            Want();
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
        _loadingScale = scale;
        _loading = Read(FileOf(name, scale));
        return true;
    }

    /// <summary>Shows the pixels that have arrived.</summary>
    /// <param name="wait">Waits for those that are on their way.</param>
    public void Receive(bool wait = false)
    {
        if (_loading == null || !(wait || _loading.IsCompleted))
            return;
        try
        {
            Show(_loading.GetAwaiter().GetResult());
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Stage.Log.Warn($"a page of pictures can't be read, build the program again: {error.Message}");
            Show(StandIn.Draw());
        }
        (Scale, _loading) = (_loadingScale, null);
    }

    /// <summary>Moves its pixels from memory to the graphics card, as far as the frame has bytes left for it.</summary>
    public void Upload(GRContext openGL, ref int bytes)
    {
        if (bytes <= 0 || Texture.Image is not { IsTextureBacked: false } image)
            return;
        _upload ??= new PageUpload(openGL, image);
        if (_upload.Continue(ref bytes) is { } uploaded)
            Show(uploaded);
    }

    /// <summary>Frees its pixels. They come back when they are wanted again.</summary>
    public void LetGo()
    {
        Show(null);
        (Scale, Wanted) = (0, false);
    }

    /// <summary>Apart from its caller, which would make the call's object each time, whether it loads or not.</summary>
    private static Task<SKImage> Read(string path) => Task.Run(() => PageFile.Read(path));

    private void Show(SKImage? image)
    {
        _upload?.Dispose();
        _upload = null;
        SKImage? old = Texture.Image;
        if (old == image)
            return;
        Texture.Image = image;
        old?.Dispose();
    }
}
