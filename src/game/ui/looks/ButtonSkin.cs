/*
 * Takes a button's colour from the ending of its picture's name and swaps that ending to reach the
 * same picture in another colour or in gray. OnCreate remembers the picture and the outlines of
 * the labels directly below the button, then listens for changes of its interactable state. Show
 * puts on either what is remembered or its gray counterpart. Setting Color replaces what is
 * remembered and calls Show, so it needs OnCreate to have run.
 */
using Tesmer;

namespace Brenvik;

/// <summary>Shows a button in its colour, or gray while it can't be used; the edges of its caption match.</summary>
public sealed class ButtonSkin : Component
{
    /// <summary>
    /// A null outline marks a caption that has none: neither a new colour nor gray gives it one.
    /// </summary>
    private readonly List<(Label Label, Color? Outline)> _captions = [];
    private Image _image = null!;
    /// <summary>
    /// The coloured picture, kept while the image shows the gray one, so that Color still answers
    /// correctly for a disabled button.
    /// </summary>
    private Sprite _sprite = null!;
    private BaseButton _button = null!;

    /// <summary>Whether a picture has a gray sister: "ui/button-large-green" has "ui/button-large-gray".</summary>
    public static bool Fits(Image? image) =>
        image?.Sprite is { } sprite && Enum.TryParse(ColorOf(sprite), ignoreCase: true, out ColorType _) && Stage.Pictures.Exists(GrayOf(sprite));

    /// <summary>The colour that the button has while it can be used.</summary>
    public ColorType Color
    {
        // Throws if the ending names no colour; Fits tests for that beforehand.
        get => Enum.Parse<ColorType>(ColorOf(_sprite), ignoreCase: true);
        set
        {
            _sprite = Stage.Pictures.Get(In(_sprite, value.ToString().ToLowerInvariant()));
            for (int i = 0; i < _captions.Count; i++)
                if (_captions[i].Outline != null)
                    _captions[i] = (_captions[i].Label, UIFactory.GetTextOutline(value));
            Show(_button.Interactable);
        }
    }

    protected override void OnCreate()
    {
        _image = Object.Get<Image>()!;
        _sprite = _image.Sprite!;
        foreach (Transform child in Transform.Children)
            if (child.Object.Get<Label>() is { } label)
                _captions.Add((label, label.Outline));
        _button = Object.Get<BaseButton>()!;
        _button.OnInteractableChanged += Show;
        Show(_button.Interactable);
    }

    private static string GrayOf(Sprite sprite) => In(sprite, "gray");

    private static string ColorOf(Sprite sprite) => sprite.Name.Split('-')[^1];

    /// <summary>
    /// Keeps everything up to the last hyphen: "ui/button-large-green" with "gray" gives
    /// "ui/button-large-gray". A name without a hyphen is replaced entirely.
    /// </summary>
    private static string In(Sprite sprite, string color) => sprite.Name[..(sprite.Name.LastIndexOf('-') + 1)] + color;

    private void Show(bool interactable)
    {
        _image.Sprite = interactable ? _sprite : Stage.Pictures.Get(GrayOf(_sprite));
        foreach ((Label label, Color? outline) in _captions)
            label.Outline = interactable || outline == null ? outline : UIFactory.GetTextOutline(ColorType.Gray);
    }
}
