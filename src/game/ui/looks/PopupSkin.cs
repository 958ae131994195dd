/*
 * Switches a popup between its normal and its hard look. The constructor goes through the view's
 * elements once and sorts those that change into boards, rays and words; ChangeSkin then repaints
 * these lists and the title, as often as needed. Elements are recognised by their normal pictures
 * and colours, so the view must wear its normal look at construction, and elements added later
 * aren't repainted.
 */
namespace Tesmer;

/// <summary>
/// The second dress of a popup, for hard levels: violet boards, a golden title, pink words for the goal. Every picture that
/// has one more with the ending "-hard" changes.
/// </summary>
internal sealed class PopupSkin
{
    private const string Hard = "-hard";

    private static readonly Color _normalWords = UIFactory.GetTextColor(ColorType.Blue);
    private static readonly Color _hardWords = UIFactory.GetTextColor(ColorType.Pink);
    private static readonly Color _normalRays = Color.Parse("#ffd57a");
    private static readonly Color _hardRays = Color.Parse("#b7a2ff");

    /// <summary>
    /// Picture is the name without the ending, from which both looks are built, so repeated changes
    /// never pile up endings.
    /// </summary>
    private readonly List<(Image Image, string Picture)> _boards = [];
    private readonly List<Image> _rays = [];
    private readonly List<Label> _words = [];
    private readonly Label _title;
    /// <summary>
    /// Kept because the hard title has no outline, and the normal one must get its own back.
    /// </summary>
    private readonly Color? _titleOutline;

    public PopupSkin(LayoutView view)
    {
        _title = view.Label("title");
        _titleOutline = _title.Outline;
        foreach (StageObject element in view.Elements(""))
        {
            // The first match wins: an image with a hard picture changes that picture and isn't
            // tinted as rays, whatever its colour.
            if (element.Get<Image>() is { Sprite.Name: var picture } image && Stage.Pictures.Exists(picture + Hard))
                _boards.Add((image, picture));
            else if (element.Get<Image>() is { } rays && rays.Color.RGB == _normalRays.RGB)
                _rays.Add(rays);
            else if (element.Get<Label>() is { } label && label.Color == _normalWords)
                _words.Add(label);
        }
    }

    public void ChangeSkin(bool isHardLevel)
    {
        foreach ((Image image, string picture) in _boards)
            image.Sprite = Stage.Pictures.Get(isHardLevel ? picture + Hard : picture);
        // Rays are matched and repainted without regard to alpha, so each keeps its own
        // transparency.
        foreach (Image rays in _rays)
            rays.Color = (isHardLevel ? _hardRays : _normalRays).WithAlpha(rays.Color.A);
        foreach (Label word in _words)
            word.Color = isHardLevel ? _hardWords : _normalWords;
        _title.Color = isHardLevel ? UIFactory.Brown : Color.White;
        _title.Outline = isHardLevel ? null : _titleOutline;
    }
}
