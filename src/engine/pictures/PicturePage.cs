using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>A page of pictures and the way of its pixels from disk to the screen.</summary>
internal sealed class PicturePage(string name, int width, int height)
{
    private Task<SKImage>? _loading;
    private float _loadingScale;

    public Texture Texture { get; } = new(name, width, height);

    /// <summary>Somebody asked for one of its pictures.</summary>
    public bool Wanted { get; set; }

    /// <summary>How many pixels it has for a design pixel; 0 while it has none.</summary>
    public float Scale { get; private set; }

    public bool Ready => Scale > 0;

    /// <summary>Begins to load its pixels, if it is wanted and has none of this scale.</summary>
    public void Load(float scale)
    {
        if (!Wanted || _loading != null || Scale == scale)
            return;
        _loadingScale = scale;
        string path = FileOf(Texture.Name, scale);
        _loading = Task.Run(() => PageFile.Read(path));
    }

    /// <summary>Shows the pixels that have arrived.</summary>
    /// <param name="wait">Waits for those that are on their way.</param>
    public void Receive(bool wait = false)
    {
        if (_loading == null || !(wait || _loading.IsCompleted))
            return;
        try
        {
            Texture.Image = _loading.GetAwaiter().GetResult();
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Stage.Log.Warn($"a page of pictures can't be read: {error.Message}");
            Texture.Image = Texture.White.Image;
        }
        (Scale, _loading) = (_loadingScale, null);
    }

    public static string FileOf(string name, float scale) => Path.Combine(Pictures.Folder, $"{name}-{(int)(720 * scale * 1.5f + 0.5f)}.page");
}
