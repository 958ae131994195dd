namespace Tesmer;

/// <summary>
/// The second dress of a popup, for hard levels: violet boards, a golden title, pink words for the goal. Every picture that
/// has one more with the ending "-hard" changes.
/// </summary>
public sealed class PopupSkin : Component
{
    private static readonly Color _normalWords = UIFactory.GetTextColor(ColorType.Blue);
    private static readonly Color _hardWords = UIFactory.GetTextColor(ColorType.Pink);
    private static readonly Color _hardTitle = Color.Parse("#7a3f12");

    private readonly List<(Image Image, Sprite Normal, Sprite Hard)> _boards = [];
    private readonly List<Label> _words = [];
    private Label _title = null!;
    private Color? _titleOutline;

    public LayoutView View { get; set; } = null!;

    public void ChangeSkin(bool isHardLevel)
    {
        foreach ((Image image, Sprite normal, Sprite hard) in _boards)
            image.Sprite = isHardLevel ? hard : normal;
        foreach (Label word in _words)
            word.Color = isHardLevel ? _hardWords : _normalWords;
        _title.Color = isHardLevel ? _hardTitle : Color.White;
        _title.Outline = isHardLevel ? null : _titleOutline;
    }

    protected override void OnCreate()
    {
        _title = View.Label("title");
        _titleOutline = _title.Outline;
        foreach (StageObject element in View.Elements(""))
        {
            if (element.Get<Image>() is { Sprite: { } sprite } image && Stage.Pictures.Exists(sprite.Name + "-hard"))
                _boards.Add((image, sprite, Stage.Pictures.Get(sprite.Name + "-hard")));
            else if (element.Get<Label>() is { } label && label.Color == _normalWords)
                _words.Add(label);
        }
    }
}
