namespace TootleTown.Workshop.Pages;

/// <summary>Shows a page after another: a tap on the right half goes on, one on the left half goes back.</summary>
internal sealed class Pager : Component
{
    private int _page;
    private StageObject? _shown;

    public int Pages { get; set; }

    /// <summary>Builds a page below an empty object.</summary>
    public Action<int, Transform> Build { get; set; } = null!;

    /// <summary>A page is built in the frame after the one before it has gone: a level can't stand beside another.</summary>
    protected override void OnFrame()
    {
        if (!_shown.Exists())
        {
            _shown = new StageObject($"page {_page + 1}", Transform);
            Build(_page, _shown.Transform);
            return;
        }
        foreach (Touch touch in Stage.Input.Touches)
        {
            if (touch.Phase != TouchPhase.Began)
                continue;
            int by = touch.Position.X > Stage.Screen.Width / 2f ? 1 : -1;
            _page = (_page + by + Pages) % Pages;
            _shown!.Destroy();
        }
    }
}
