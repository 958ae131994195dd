namespace Tesmer;

/// <summary>Shows a text of the interface on its object, and shows it anew when the player changes the language.</summary>
public sealed class SetupText : Component
{
    private IText? _component;
    private TextID _textID;
    private string? _format;
    private object?[] _values = [];

    /// <summary>What is written now.</summary>
    public string Text { get => TextComponent.Text; set => TextComponent.Text = value; }

    /// <summary>What is written, in English: by it a text is known in every language.</summary>
    internal string English => _textID == TextID.Blank_Text ? Text : Compose(LanguageType.English);

    private IText TextComponent => _component ??= Object.Get<IText>() ?? throw new InvalidOperationException($"'{Object}' shows no text");

    /// <summary>Shows the text of an id, with values in the places of its {0}, {1}.</summary>
    public void SetText(TextID textID, params object?[] values) => SetTextFormat(null, textID, values);

    /// <summary>The same inside another format, whose {0} it becomes.</summary>
    public void SetTextFormat(string? format, TextID textID, params object?[] values)
    {
        (_format, _textID, _values) = (format, textID, values);
        Write();
    }

    /// <summary>Shows something that is the same in all languages.</summary>
    public void SetText(object? value)
    {
        _textID = TextID.Blank_Text;
        if (value != null)
            Text = value is IFormattable number ? number.ToText() : value.ToString()!;
    }

    protected override void OnFirstFrame()
    {
        Messenger.AddListener<bool>(EventID.ChangeLanguage, OnLanguageChanged);
        Write();
    }

    protected override void OnGone() => Messenger.RemoveListener<bool>(EventID.ChangeLanguage, OnLanguageChanged);

    private void OnLanguageChanged(bool changed) => Write();

    private void Write()
    {
        if (_textID != TextID.Blank_Text)
            Text = Compose(TextManager.CurrentLanguage);
    }

    private string Compose(LanguageType language)
    {
        string text = TextManager.GetText(_textID, language);
        if (_values.Length > 0)
            text = TextHelper.Fill(text, _values);
        return _format == null ? text : TextHelper.Fill(_format, text);
    }
}
