namespace Tesmer;

/// <summary>The colour of a picture on a canvas.</summary>
public sealed class ImageColorAdapter : ColorAdapter
{
    private readonly Image _image;

    public ImageColorAdapter(Image image)
    {
        _image = image;
        _startAlpha = image.Color.A;
    }

    public override StageObject StageObject => _image.Object;

    public override Color Color { get => _image.Color; set => _image.Color = value; }
}
