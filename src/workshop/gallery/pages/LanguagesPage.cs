/*
 * Fills a pager with the quit question: page 0 holds a small copy for each language in a grid, and
 * each later page has one language at full size. Both go through Ask, which builds the popup
 * layout, scales and places it, and sets its texts in the language it is given as an argument.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>A question in all languages side by side, then in each alone, as large as players see it.</summary>
internal static class LanguagesPage
{
    private const int Columns = 3;
    private const float Small = 0.37f;

    private static readonly (string Element, TextID Text)[] _texts =
    [
        ("title", TextID.Title_Quit_Level), ("message", TextID.Text_Confirm_Quit_Level),
        ("negative button text", TextID.Text_Button_Quit), ("positive button text", TextID.Text_Button_Play_On),
    ];

    public static void Build()
    {
        Transform canvas = Easel.Canvas("#7fa8f0");
        canvas.Object.Add<Pager>(pager =>
        {
            pager.Pages = 1 + (int)LanguageType.Limit;
            pager.Build = (page, parent) =>
            {
                parent.Object.Rect.Stretch();
                // Page 0 is the grid, so page 1 stands for language 0. In the grid, language 4
                // falls in column 1, row 1, which is (0, 0.5) * (350, 470) = (0, 235).
                if (page > 0)
                    Ask(parent, (LanguageType)(page - 1), Vector2.Zero, 1);
                else
                    for (int i = 0; i < (int)LanguageType.Limit; i++)
                        Ask(parent, (LanguageType)i, new Vector2(i % Columns - 1, 1.5f - i / Columns) * new Vector2(350, 470), Small);
            };
        });
    }

    private static void Ask(Transform parent, LanguageType language, Vector2 place, float scale)
    {
        LayoutView view = Layout.Get("popup-choice").Build(parent);
        view["shade"].SetActive(false);
        view.Root.Transform.SetScale(scale);
        view.Root.Transform.LocalPosition = new Vector3(place, 0);
        foreach ((string element, TextID text) in _texts)
            view.SetText(element, TextManager.GetText(text, language));
    }
}
