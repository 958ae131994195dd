namespace Tesmer;

/// <summary>The descriptions of goals and board elements, in the language of <see cref="TextManager"/>.</summary>
public static class TextManager2
{
    private static readonly TextTable<DescTextID> _descHelper = new("texts/Texts/Desc");
    private static readonly TextTable<InfoTextID> _infoHelper = new("texts/Texts/Info");

    public static string GetText(DescTextID id) => _descHelper.GetText(id, TextManager.CurrentLanguage);

    public static string GetText(InfoTextID id) => _infoHelper.GetText(id, TextManager.CurrentLanguage);

    /// <summary>A text with a value in the place of its {0}.</summary>
    public static string GetText(DescTextID formatTextID, object? paramValue) => TextHelper.Fill(GetText(formatTextID), paramValue);

    /// <inheritdoc cref="GetText(DescTextID, object)"/>
    public static string GetText(InfoTextID formatTextID, object? paramValue) => TextHelper.Fill(GetText(formatTextID), paramValue);
}
