namespace Tesmer;

/// <summary>
/// Darkens the level while a special car waits for its launch pad: only the board and the chosen card stay bright. A press
/// beside them, or the back key, puts the car back.
/// </summary>
public sealed class BoosterOverlay : Component, IPressable, Brenvik.IKeyListener
{
    /// <summary>The order of the board and the card above the shade.</summary>
    public const int LiftedOrder = 2;

    public const float Darkness = 0.75f;

    private const int Order = 1;
    private const float FadeTime = 0.15f;
    private const float GlowSize = 380;

    private Image _shade = null!;
    private Image _glow = null!;
    private SortingGroup _liftedBoard = null!;
    private Board _board = null!;
    private Callback _cancelled = null!;
    private bool _isShown;
    private float _alpha;

    /// <param name="cancelled">The player has changed their mind.</param>
    public void Construct(Board board, Callback cancelled)
    {
        (_board, _cancelled) = (board, cancelled);
        Object.Add<Canvas>(canvas => (canvas.SortingLayer, canvas.SortingOrder) = (SortingLayer.UI, Order));
        _shade = Object.Add<Image>(image => (image.Sprite, image.FillsWindow) = (Sprite.Whole(Texture.White, 1), true));
        _glow = new StageObject("Glow", Transform).Add<Image>(image =>
            (image.Sprite, image.TakesPointer) = (Stage.Pictures.Get("effects/glow"), false));
        _glow.Rect.Size = new Vector2(GlowSize, GlowSize);
        _liftedBoard = board.Object.Add<SortingGroup>(group =>
            (group.Enabled, group.SortingLayer, group.SortingOrder) = (false, SortingLayer.UI, LiftedOrder));
        Object.SetActive(false);
    }

    public void Show(BoosterButton button)
    {
        Object.SetActive(true);
        _glow.Transform.Position = button.Transform.Position;
        // A card that was just bought can take the place of another one that waits.
        if (_isShown)
            return;
        SetShown(true);
        KeyManager.AddListener(this);
    }

    public void Hide()
    {
        if (!_isShown)
            return;
        SetShown(false);
        KeyManager.RemoveListener(this);
    }

    /// <summary>The board lies above the shade, but hears touches in its own way.</summary>
    public void OnPointerDown(Pointer pointer)
    {
        if (_isShown && _board.GetCell(_board.GetPoint(pointer.World)) == null)
            _cancelled();
    }

    public void OnPointerUp(Pointer pointer) { }

    public void OnKeyPress(Key key)
    {
        if (key == Key.Escape)
            _cancelled();
    }

    protected override void OnFrame()
    {
        float step = Stage.Time.Delta / FadeTime;
        _alpha = _isShown ? MathF.Min(_alpha + step, 1) : MathF.Max(_alpha - step, 0);
        _shade.Color = UIFactory.Ink.WithAlpha(Darkness * _alpha);
        _glow.Color = Color.White.WithAlpha(_alpha);
        if (_alpha > 0 || _isShown)
            return;
        _liftedBoard.Enabled = false;
        Object.SetActive(false);
    }

    protected override void OnGone() => Hide();

    private void SetShown(bool isShown)
    {
        _isShown = isShown;
        _shade.TakesPointer = isShown;
        if (Board.Instance is not { } board)
            return;
        board.CheckPointerOverStageObject = !isShown;
        if (isShown)
            _liftedBoard.Enabled = true;
    }
}
