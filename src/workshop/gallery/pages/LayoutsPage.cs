using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>Every screen and popup as its table has it, without what code does to it. A click goes on to the next.</summary>
internal static class LayoutsPage
{
    public static void Build()
    {
        string[] names = [.. Layout.Names];
        int next = 0;
        Transform canvas = Easel.Canvas("#a2e06e");
        StageObject? shown = null;
        var page = new StageObject("page", canvas).Add<Image>();
        page.Color = Color.Clear;
        page.Rect.Stretch();
        void Next()
        {
            shown?.Destroy();
            shown = Layout.Get(names[next++ % names.Length]).Build(page.Transform).Root;
        }

        page.Object.Add<Button>(button => button.Swell = 1).Clicked += Next;
        Next();
    }

    /// <summary>Shows one of them.</summary>
    public static void Show(string name)
    {
        TextManager.Init();
        Layout.Get(name).Build(Easel.Canvas("#a2e06e"));
    }
}
