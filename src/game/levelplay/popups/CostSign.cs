namespace Tesmer;

/// <summary>
/// Shows on a popup what a wish costs: a picture, and a text if the picture alone doesn't say it. The elements are "cost icon",
/// "cost text" and, where both lie on one, "cost plate", which then grows with the text.
/// </summary>
internal sealed class CostSign : Component
{
    private const float Gap = 12;

    private Image _icon = null!;
    private Label _text = null!;
    private UIRect? _plate;
    private UIRect? _shadow;
    private Vector2 _place;
    private float _width;

    public void Construct(LayoutView view)
    {
        (_icon, _text) = (view.Image("cost icon"), view.Label("cost text"));
        _plate = view.Has("cost plate") ? view["cost plate"].Rect : null;
        _shadow = view.Has("cost shadow") ? view["cost shadow"].Rect : null;
        (_place, _width) = (_icon.Rect.AnchoredPosition, _plate?.Width ?? 0);
    }

    /// <param name="text">None or empty for the picture alone.</param>
    public void Show(Sprite icon, string? text)
    {
        _icon.Sprite = icon;
        _text.Text = text ?? "";
        if (_plate == null)
            return;
        float more = string.IsNullOrEmpty(text) ? 0 : _text.TextSize.X + Gap;
        _plate.Width = _width + more;
        _icon.Rect.AnchoredPosition = _place - new Vector2(more / 2, 0);
        _text.Rect.AnchoredPosition = new Vector2(_place.X + _icon.Rect.Width / 2, _text.Rect.AnchoredPosition.Y);
    }

    public void SetColor(ColorType color) => _text.Color = UIFactory.GetTextColor(color);

    public void SetShown(bool isShown)
    {
        _icon.Object.SetActive(isShown);
        _text.Object.SetActive(isShown);
        _plate?.Transform.Object.SetActive(isShown);
        _shadow?.Transform.Object.SetActive(isShown);
    }
}
