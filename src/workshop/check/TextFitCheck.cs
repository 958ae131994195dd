using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>
/// Checks that the words of screens have room in all languages: smaller letters are allowed, tiny ones aren't. Elements that
/// are only called by their English words wait for the code that will use their table.
/// </summary>
internal static class TextFitCheck
{
    /// <summary>How small letters may become, in parts of the size in the table.</summary>
    private const float Smallest = 0.55f;

    public static IEnumerable<string> Run()
    {
        new StageObject("camera").Add<Camera>();
        Transform canvas = new StageObject("canvas").Add<Canvas>().Transform;
        var texts = new List<(string Table, LayoutElementData Element, Label Label)>();
        foreach (string name in Layout.Names)
        {
            LayoutView view = Layout.Get(name).Build(canvas);
            texts.AddRange(Layout.Get(name).Elements
                .Where(static element => element.TextID != null && !element.Name.StartsWith("words "))
                .Select(element => (name, element, view.Label(element.Name))));
        }
        for (LanguageType language = 0; language < LanguageType.Limit; language++)
        {
            TextManager.SetCurrentLanguage(language);
            foreach ((string table, LayoutElementData element, Label label) in texts)
            {
                string words = TextManager.GetText(element.TextID!.Value).Replace("{0}", "12");
                label.Text = words;
                if (label.Transform.Parent!.Object.Get<WideningBoard>() != null)
                    continue;
                float part = label.FittedSize / label.Size;
                if (part < Smallest || label.TextSize.X > label.Rect.Width + 1)
                    yield return $"layouts/{table}.tsv: '{element.Name}' has too little room for {language} '{words}' ({part:0.00})";
            }
        }
    }
}
