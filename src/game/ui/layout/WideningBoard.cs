namespace Tesmer;

/// <summary>A sign that becomes wider when its words need more room than it was drawn for.</summary>
internal sealed class WideningBoard : Component
{
    /// <summary>Free beside the words, both sides together, in parts of the height: their edges and the board's need some air.</summary>
    private const float LeastMargin = 0.75f;

    private string? _seen;
    private float _margin;
    private float _narrowest;
    private Label? _label;

    public float Widest { get; set; }

    // Its words were not there yet when the board was made.
    protected override void OnFirstFrame()
    {
        // A sign whose words are gone from its table stays as it is drawn.
        if ((_label = Object.GetInChildren<Label>()) != null)
            (_narrowest, _margin) = (Rect.Width, MathF.Max(Rect.Width - _label.Rect.Width, LeastMargin * Rect.Height));
    }

    protected override void OnLateFrame()
    {
        if (_label == null || ReferenceEquals(_label.Text, _seen))
            return;
        _seen = _label.Text;
        float wanted = _label.PreferredSize.X + _margin;
        float width = Math.Clamp(wanted, _narrowest, Widest);
        (Rect.Width, _label.Rect.Width) = (width, width - _margin);
        if (wanted > width)
            _label.Text = _seen = _label.Block.Shorten(_seen);
    }
}
