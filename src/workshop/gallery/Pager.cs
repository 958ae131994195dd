namespace TootleTown.Workshop.Pages;

/// <summary>Shows a page after another: a tap on the right half goes on, one on the left half goes back.</summary>
internal sealed class Pager : Component
{
    private int _page;
    private StageObject? _shown;

    public int Pages { get; set; }

    /// <summary>Builds a page below an empty object.</summary>
    public Action<int, Transform> Build { get; set; } = null!;

    protected override void OnFirstFrame() => Turn(0);

    protected override void OnFrame()
    {
        foreach (Touch touch in Stage.Input.Touches)
            if (touch.Phase == TouchPhase.Began)
                Turn(touch.Position.X > Stage.Screen.Width / 2f ? 1 : -1);
    }

    private void Turn(int by)
    {
        _page = (_page + by + Pages) % Pages;
        _shown?.Destroy();
        _shown = new StageObject($"page {_page + 1}", Transform);
        Build(_page, _shown.Transform);
    }
}
