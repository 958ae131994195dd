using Brenvik;

namespace Tesmer;

/// <summary>Shows a button gray while it can't be used, its caption too.</summary>
public sealed class ButtonSkin : Component
{
    private const string Gray = "gray";

    private static readonly Color _grayOutline = Color.Parse("#48527a");

    private readonly List<(Label Label, Color? Outline)> _captions = [];
    private Image _image = null!;
    private Sprite _sprite = null!;

    /// <summary>Whether a picture has a gray sister: "ui/button-large-green" has "ui/button-large-gray".</summary>
    public static bool Fits(Image? image) =>
        image?.Sprite is { } sprite && Enum.TryParse(sprite.Name.Split('-')[^1], ignoreCase: true, out ColorType _) && Stage.Pictures.Exists(GrayOf(sprite));

    protected override void OnCreate()
    {
        _image = Object.Get<Image>()!;
        _sprite = _image.Sprite!;
        foreach (Transform child in Transform.Children)
            if (child.Object.Get<Label>() is { } label)
                _captions.Add((label, label.Outline));
        BaseButton button = Object.Get<BaseButton>()!;
        button.OnInteractableChanged += Show;
        Show(button.Interactable);
    }

    private static string GrayOf(Sprite sprite) => sprite.Name[..(sprite.Name.LastIndexOf('-') + 1)] + Gray;

    private void Show(bool interactable)
    {
        _image.Sprite = interactable ? _sprite : Stage.Pictures.Get(GrayOf(_sprite));
        foreach ((Label label, Color? outline) in _captions)
            label.Outline = interactable || outline == null ? outline : _grayOutline;
    }
}
